/*
 * Shows objects and their accounts as one flat, virtualised list, so that a long set of accounts
 * does not have to be rendered at once. rowsOf turns the objects into rows that know whether they
 * open or end their object; the first row carries the title and the service notice, the last one
 * the separation from what follows. Taps are handed to the caller with both object and account,
 * while closing a notice goes straight to the store.
 */
import type { ReactElement } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { List } from '#/components/page/List';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PullToRefresh } from '#/components/page/PullToRefresh';
import { PageRow } from '#/components/rows/PageRow';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, inks } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Account, AccountObject } from '#/core/api/records';
import {
  type AccountRow,
  accountAmount,
  accountTitle,
  readingStatus,
  rowsOf,
} from '#/screens/Account/accountModel';
import { ServiceNoticeBlock } from '#/screens/Account/ServiceNoticeBlock';
import { closeTss } from '#/store/slices/account';
import { useAppDispatch, useAppSelector } from '#/store/store';

interface Props {
  objects: AccountObject[];
  /** The account whose page stands beside the list. */
  activeId?: Id;
  /**
   * Gets the object as well as the account, so the caller need not search for the owner.
   */
  onAccountPress: (object: AccountObject, account: Account) => void;
  onRefresh: () => Promise<unknown>;
  header: ReactElement;
  footer: ReactElement;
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
  footer,
  empty,
}: Props) {
  // A row may come without an account, and its key then ends in "undefined", as in "7/undefined".
  // The object id keeps such keys apart between objects.
  const rows = rowsOf(objects);
  return (
    <List
      data={rows}
      keyExtractor={({ object, account }) => `${object.id}/${account?.id}`}
      renderItem={({ item }) => (
        <Row
          {...item}
          isActive={sameId(activeId, item.account?.id)}
          onAccountPress={onAccountPress}
        />
      )}
      windowSize={WINDOW}
      extraData={activeId}
      refreshControl={<PullToRefresh onRefresh={onRefresh} />}
      ListHeaderComponent={header}
      ListFooterComponent={footer}
      ListEmptyComponent={empty}
      contentContainerStyle={styles.content}
    />
  );
}

/** In heights of the list. The usual 21 make a browser stumble over hundreds of accounts. */
const WINDOW = 5;

/**
 * The row's place in its object comes from AccountRow; isActive is worked out by the list, which
 * alone knows the active id.
 */
interface RowProps extends AccountRow {
  isActive: boolean;
  onAccountPress: Props['onAccountPress'];
}

/**
 * Draws one piece of an object's block. Consecutive rows together look like one block: title and
 * notice appear on the first, and the separation after the last. An object with a single account
 * is first and last at once, and then its title can be pressed too.
 */
function Row({ object, account, isFirst, isLast, isActive, onAccountPress }: RowProps) {
  const dispatch = useAppDispatch();
  // Organisations are headed by their name, without an icon; other customers see the address with
  // a house.
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const { service: notice } = object;
  // Does nothing for a row without an account, so there is no page to open from a bare title.
  const open = () => account && onAccountPress(object, account);
  // Compares with undefined rather than testing for truth, so that a notice with id 0 could still
  // be closed.
  const close = () => notice?.id !== undefined && dispatch(closeTss(notice.id));
  const title = (
    <PageContentTitle
      title={isEntity ? (object.name ?? '') : object.address}
      iconName={isEntity ? undefined : 'home'}
      style={fonts.FONT_B17S}
    />
  );

  return (
    <PageContentBlock separated={isLast}>
      {isFirst &&
        (isLast && account ? (
          // A finger may also press the title of a single account; its row is the button.
          <Pressable tabIndex={-1} onPress={open}>
            {title}
          </Pressable>
        ) : (
          title
        ))}
      {isFirst && <ServiceNoticeBlock key={notice?.id} notice={notice} onClose={close} />}
      {account && (
        <PageRow
          title={accountTitle(account, isEntity)}
          {...readingStatus(account, isEntity)}
          right={<Amount account={account} />}
          isRightText
          isLastElement={isLast}
          style={[isFirst && styles.first, isActive && styles.active]}
          onPress={open}
        />
      )}
    </PageContentBlock>
  );
}

/**
 * Draws the sum at the right of a row, in red for a debt and in green otherwise. The meaning
 * stands in words beneath it, so colour is not the sole sign.
 */
function Amount({ account }: { account: Account }) {
  // With large letters the right alignment is dropped, to suit an amount that stands below the
  // text instead of beside it.
  const isBelow = useLargeLetters();
  const amount = accountAmount(account);
  // When accountAmount has nothing to show, the row goes without a sum instead of showing a zero.
  if (!amount) return null;
  const color = amount.isDebt ? inks.RED : inks.GREEN;
  return (
    <View style={!isBelow && styles.amount}>
      <Text style={[fonts.FONT_B17S, { color }]}>{amount.text}</Text>
      <Text style={styles.meaning}>{amount.meaning}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  first: { marginTop: 8 },
  active: { backgroundColor: colors.WHITE_3 },
  meaning: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  amount: { alignItems: 'flex-end', gap: 2 },
});
