/*
 * Draws objects and their accounts as one flat list, where each item knows whether it is the first
 * or last of its object. From these marks a row decides whether to draw the object's title and
 * notice and whether to leave a gap after it, so that separate items look like one block. Texts
 * and amounts come from the account model; a press goes up to the parent, while closing a notice
 * is dispatched to the store from the row.
 */
import type { ReactElement } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { PageContentBlock } from '#/components/PageContentBlock';
import { PageContentTitle } from '#/components/PageContentTitle';
import { PageRow } from '#/components/PageRow';
import { PullToRefresh } from '#/components/PullToRefresh';
import { colors, fonts } from '#/components/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Account, AccountObject } from '#/core/api/records';
import { closeTss } from '#/store/slices/account';
import { useAppDispatch, useAppSelector } from '#/store/store';
import {
  type AccountRow,
  accountAmount,
  accountTitle,
  meterStatusText,
  readingStage,
  rowsOf,
} from './accountModel';
import { TSSInfo } from './TSSInfo';

interface Props {
  objects: AccountObject[];
  /** The account whose page stands beside the list. */
  activeId?: Id;
  /**
   * Not called for a row without an account, so both arguments are present.
   */
  onAccountPress: (object: AccountObject, account: Account) => void;
  onRefresh: () => Promise<unknown>;
  header: ReactElement;
  /** Shown in place of the accounts while there are none. */
  empty: ReactElement;
}

/** Addresses or organisations with their accounts, as many hundreds as there may be. */
export function ObjectsList({
  objects,
  activeId,
  onAccountPress,
  onRefresh,
  header,
  empty,
}: Props) {
  // One list item per account rather than per object, so that an object with many accounts is also
  // drawn piece by piece as it scrolls. A row may lack an account; its key then ends in
  // /undefined, and pressing it does nothing.
  const rows = rowsOf(objects);
  return (
    <FlatList
      data={rows}
      keyExtractor={({ object, account }) => `${object.id}/${account?.id}`}
      renderItem={({ item, index }) => (
        <Row
          {...item}
          isFollowed={index < rows.length - 1}
          isActive={sameId(activeId, item.account?.id)}
          onPress={() => item.account && onAccountPress(item.object, item.account)}
        />
      )}
      extraData={activeId}
      refreshControl={<PullToRefresh onRefresh={onRefresh} />}
      ListHeaderComponent={header}
      ListEmptyComponent={empty}
      contentContainerStyle={styles.content}
    />
  );
}

interface RowProps extends AccountRow {
  /**
   * False for the last row of the whole list, which needs no gap after it. With two accounts in
   * one object and one in the next, index 1 ends its object and 1 < 2 gives a gap; index 2 also
   * ends its object, but 2 < 2 is false.
   */
  isFollowed: boolean;
  /**
   * Only tints the row; extraData passes activeId to the list so that the tint moves when another
   * account is opened.
   */
  isActive: boolean;
  onPress: () => void;
}

function Row({ object, account, isFirst, isLast, isFollowed, isActive, onPress }: RowProps) {
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const { service: notice } = object;
  // Compared with undefined, so an id of 0 can be closed too; without a notice or its id nothing
  // is dispatched.
  const close = () => notice?.id !== undefined && dispatch(closeTss(notice.id));
  const title = (
    <PageContentTitle
      title={(isEntity ? object.name : object.address) ?? ''}
      iconName={isEntity ? undefined : 'home'}
      style={fonts.FONT_B17S}
    />
  );

  // Title and notice are drawn with the first row of an object only. The negative tabIndex keeps a
  // pressable title out of the keyboard's order, so a single account isn't stopped at twice.
  return (
    <PageContentBlock separated={isLast && isFollowed}>
      {isFirst &&
        (isLast && account ? (
          // A finger may also press the title of a single account; its row is the button.
          <Pressable tabIndex={-1} onPress={onPress}>
            {title}
          </Pressable>
        ) : (
          title
        ))}
      {isFirst && <TSSInfo notice={notice} onClose={close} />}
      {account && (
        <PageRow
          title={accountTitle(account, isEntity)}
          subtitle={meterStatusText(account, isEntity)}
          subtitleStyle={readingStage(account) !== 'open' && styles.quiet}
          right={<Amount account={account} />}
          isLastElement={isLast}
          style={isActive && styles.active}
          onPress={onPress}
        />
      )}
    </PageContentBlock>
  );
}

function Amount({ account }: { account: Account }) {
  const amount = accountAmount(account);
  // With no amount to tell, the right side of the row stays empty.
  if (!amount) return null;
  const color = amount.isDebt ? colors.DEEP_CARMINE_PINK : colors.FERN_CRAIOLA;
  return (
    <View style={styles.amount}>
      <Text style={[fonts.FONT_B17S, { color }]}>{amount.text}</Text>
      <Text style={styles.meaning}>{amount.meaning}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  quiet: { ...fonts.FONT_C13, color: colors.SLATE_GRAY },
  active: { backgroundColor: colors.WHITE_3 },
  meaning: { ...fonts.FONT_C13, color: colors.SLATE_GRAY },
  amount: { alignItems: 'flex-end', gap: 2 },
});
