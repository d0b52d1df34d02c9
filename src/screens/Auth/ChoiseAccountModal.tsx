/*
 * Draws a sheet with a row for each saved account and, below them, a button to delete them all. It
 * holds no state: the caller owns the list and the open flag, and presses go back to it through
 * callbacks. Choosing or deleting therefore does not close the sheet by itself.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { IconButton } from '#/components/buttons/IconButton';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { colors, inks, layout } from '#/components/style/theme';
import type { SavedUserAccount } from '#/store/slices/user';

interface Props {
  title: string;
  /**
   * Login and branch together make the row's React key, so no two items may share both. The
   * password is shown as asterisks, one per character, which gives away its length; an empty one
   * leaves the subtitle blank.
   */
  items: SavedUserAccount[];
  isOpen: boolean;
  onClose: () => void;
  onPress: (account: SavedUserAccount) => void;
  deleteItem: (account: SavedUserAccount) => void;
  /**
   * Receives no list, so the caller decides which accounts "all" covers.
   */
  deleteAllItem: () => void;
}

/** The remembered sign-ins, to go on with one or to delete them. */
export const ChoiseAccountModal = ({
  title,
  items,
  isOpen,
  onClose,
  onPress,
  deleteItem,
  deleteAllItem,
}: Props) => (
  <Sheet visible={isOpen} onClose={onClose} title={title}>
    {items.map((account) => (
      <View key={`${account.login} ${account.branch}`} style={styles.row}>
        <PageRow
          title={account.login}
          subtitle={'*'.repeat(account.password.length)}
          isLastElement
          onPress={() => onPress(account)}
          style={styles.account}
        />
        <IconButton
          name="Delete"
          size={22}
          color={colors.SLATE_GRAY}
          label={`Удалить ${account.login}`}
          onPress={() => deleteItem(account)}
          style={styles.delete}
        />
      </View>
    ))}
    <Button
      inverted
      title="Удалить все данные для входа"
      titleStyle={{ color: inks.RED }}
      onPress={deleteAllItem}
      style={styles.deleteAll}
    />
  </Sheet>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  account: { flex: 1 },
  delete: { marginRight: 4 },
  deleteAll: { marginTop: 8, marginHorizontal: layout.PAGE_PADDING },
});
