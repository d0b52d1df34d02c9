/*
 * Finds the first account of the customer, loads its balance and shows the card that came with it.
 * SavedCardsScreen picks the account from the store and CardOf does the loading, reading the
 * balance entry and the profile flags. Whenever there is no account, no card or no permission to
 * show it, NoCard takes the place.
 */
import { StyleSheet, Text, View } from 'react-native';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { RetryRow } from '#/screens/Account/RetryRow';
import { useBalance } from '#/screens/Finances/useBalance';
import { useAppSelector } from '#/store/store';
import { CARD_HINT, SavedCard } from './SavedCard';

/** The card that payments may be taken from. The server tells it with the balance of any account. */
export function SavedCardsScreen() {
  const { objects, objectsLoadingError } = useAppSelector((state) => state.account);
  // Objects without accounts are passed over: accounts of [] and then [{ id: 7 }] give 7.
  // Undefined means that no object has an account.
  const id = objects.flatMap(({ accounts }) => accounts)[0]?.id;
  // A loading error matters only while no account is known; with one at hand the card can still be
  // looked up.
  if (objectsLoadingError && id === undefined) return <ObjectsError />;
  return id === undefined ? (
    <Page>
      <NoCard />
    </Page>
  ) : (
    <CardOf accountId={id} />
  );
}

/**
 * A component of its own because useBalance needs an id and hooks can't be called conditionally.
 */
function CardOf({ accountId }: { accountId: Id }) {
  const { isStale, page } = useBalance(accountId);
  // Undefined while the account has no balance entry, which leads to NoCard below.
  const card = useAppSelector((state) => state.accountBalance.entries[accountId]?.card);
  const { useCard, isShowSavedCards } = useAppSelector((state) => state.profile);
  return (
    <Page {...page}>
      {isStale && <RetryRow title="Не удалось обновить данные" onPress={page.onRetry} />}
      {card && isShowSavedCards ? (
        <SavedCard
          card={card}
          isUsed={useCard}
          question={{
            title: 'Удаление карты',
            text: 'Вы действительно хотите удалить привязанную карту?',
          }}
        />
      ) : (
        <NoCard />
      )}
    </Page>
  );
}

const NoCard = () => (
  <View style={styles.page}>
    <Text style={styles.hint}>{CARD_HINT}</Text>
    <View style={styles.box}>
      <Icon name="card" size={40} color={colors.SILVER_GRAY} />
      <Text style={styles.text}>Здесь будут находиться Ваши сохраненные карты</Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { gap: layout.PAGE_PADDING, padding: layout.PAGE_PADDING },
  hint: { ...fonts.FONT_B15R, color: colors.BLACK_69 },
  box: {
    alignItems: 'center',
    gap: 12,
    padding: 24,
    borderWidth: 1,
    borderStyle: 'dashed',
    borderColor: colors.SILVER,
    borderRadius: 10,
  },
  text: { ...fonts.FONT_B15R, color: colors.BLACK_69, textAlign: 'center' },
});
