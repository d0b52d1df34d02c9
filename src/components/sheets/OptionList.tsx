/*
 * Draws options as rows with a mark on the chosen ones, and reports presses without keeping any
 * choice itself: the caller changes `selected` and passes it back. With no options, the place of
 * the rows goes to an error, a loading sign or a note that the list is empty, in that order. An
 * optional pen lies over the right end of each row and has a press of its own.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { IconButton } from '#/components/buttons/IconButton';
import { Message } from '#/components/messages/Message';
import { List } from '#/components/page/List';
import { Loading } from '#/components/page/Loading';
import { PageRow, type PageRowProps } from '#/components/rows/PageRow';
import { colors, layout } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';

/**
 * Whatever a row can show, except for the press and the role, which the list sets itself after
 * spreading the option.
 */
export interface Option extends Omit<PageRowProps, 'onPress' | 'role'> {
  id: Id;
}

interface Props<Item extends Option> {
  options: Item[];
  /**
   * May hold null or undefined, so a caller with nothing chosen yet can pass its value as it is.
   */
  selected: (Id | null | undefined)[];
  /** Any number of options may be chosen. */
  multiple?: boolean;
  onPress: (option: Item, index: number) => void;
  /** Gives each option a pen. */
  onEdit?: (id: Id) => void;
  /**
   * Looked at only when `options` is empty and there is no error: rows already there stay in view
   * during a reload.
   */
  isLoading?: boolean;
  error?: string | null | false;
  onRetry?: () => void;
  /**
   * Not shown when there is a `footer`, which then stands alone.
   */
  empty?: string;
  /** A row after the options, such as one that adds another. */
  footer?: ReactElement;
}

/** What every picker's sheet holds: rows to choose from, or the reason why there are none. */
export function OptionList<Item extends Option>({
  options,
  selected,
  multiple,
  onPress,
  onEdit,
  isLoading,
  error,
  onRetry,
  empty = 'Список пуст',
  footer,
}: Props<Item>) {
  const insets = useSafeAreaInsets();
  // Compares through `sameId` rather than `===`, as the other pickers do.
  const isSelected = ({ id }: Item) => selected.some((chosen) => sameId(chosen, id));

  // Props that follow `{...item}` win over the option's own: a chosen row gets the check mark even
  // if the option brings another right icon. With a footer no option counts as the last element,
  // since the footer comes after it.
  return (
    <List
      role={multiple ? 'list' : 'radiogroup'}
      data={options}
      keyboardShouldPersistTaps="handled"
      style={styles.list}
      contentContainerStyle={{ paddingBottom: Math.max(insets.bottom, layout.PAGE_PADDING) }}
      ListEmptyComponent={
        error ? (
          <Message text={error} onRetry={onRetry} />
        ) : isLoading ? (
          <Loading />
        ) : footer ? undefined : (
          <Message text={empty} />
        )
      }
      ListFooterComponent={footer}
      renderItem={({ item, index }) => (
        <View>
          <PageRow
            {...item}
            role={multiple ? 'checkbox' : 'radio'}
            aria-checked={isSelected(item)}
            isLastElement={!footer && index === options.length - 1}
            onPress={() => onPress(item, index)}
            style={[isSelected(item) && styles.selected, onEdit && styles.besidePen]}
            {...(isSelected(item) && {
              rightIconName: 'check',
              rightIconColor: colors.CARROT_ORANGE,
            })}
          />
          {onEdit && (
            // Not inside the row: a button can't hold another one.
            <IconButton
              name="edit"
              color={colors.SLATE_GRAY}
              label={`Изменить: ${item.title}`}
              onPress={() => onEdit(item.id)}
              style={styles.pen}
            />
          )}
        </View>
      )}
    />
  );
}

/**
 * The list is as high as its rows until the sheet runs out of room, then shrinks and scrolls.
 * `besidePen` leaves free the width that the absolutely placed `pen` covers.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  selected: { backgroundColor: colors.SMOKY_WHITE },
  besidePen: { paddingRight: layout.TOUCH },
  pen: { position: 'absolute', top: 0, bottom: 0, right: 4, width: layout.TOUCH },
});
