/*
 * Lists the household's accounts from the store, one row each, and offers to delete those that
 * aren't among the profile's personal accounts. Two sources are needed: the objects give the rows,
 * and the profile tells which of them may have a button. A press asks first and then dispatches
 * the deletion; the rows aren't changed here but follow the store.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { List } from '#/components/page/List';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Page } from '#/components/page/Page';
import { PageRow } from '#/components/rows/PageRow';
import { colors } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import type { Account } from '#/core/api/records';
import { holdTogether } from '#/core/holdTogether';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { deleteAccount } from '#/store/slices/account/changes';
import { fetchProfile } from '#/store/slices/profile';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** A household takes accounts out of its cabinet, except those that it has signed up with. */
export function DeleteAccountsScreen() {
  const dispatch = useAppDispatch();
  const { objects, objectsLoading } = useAppSelector((state) => state.account);
  const { client, profileLoading, profileLoadingError } = useAppSelector((state) => state.profile);
  // Undefined while the profile's accounts are unknown. No row gets a button then, since it can't
  // be told which accounts must stay.
  const own = client.accounts?.personal;
  // Each account carries its address along. An object with two accounts and another with one make
  // three rows; an object without accounts makes none.
  const rows = objects.flatMap(({ address, accounts }) =>
    accounts.map((account) => ({ address, account })),
  );

  const loadProfile = () => dispatch(fetchProfile());
  useEffect(() => {
    // Runs once, on mounting, and leaves a load that is already under way alone. After a failure
    // it is onRetry that calls loadProfile again.
    if (client.isPartial && !profileLoading) loadProfile();
  }, []);

  const remove = async ({ id, number }: Account, address: string) => {
    const answer = await ask({
      title: holdTogether(address),
      text: `Вы уверены что хотите удалить ЛС №${number} из личного кабинета?`,
      buttons: ['Отменить', 'Ок'],
      destructive: 'Ок',
    });
    // Must equal the label of the button above. Any other answer leaves the account in place.
    if (answer === 'Ок') {
      // A failure is shown here rather than passed on as a rejection to the button's press.
      await withLoading(() => dispatch(deleteAccount(id))).catch(showFailure);
    }
  };

  return (
    <Page
      scrolls={false}
      isLoading={(objectsLoading && rows.length === 0) || (client.isPartial && profileLoading)}
      error={
        client.isPartial &&
        profileLoadingError &&
        'Ошибка при получении данных профиля, пожалуйста, повторите попытку или попробуйте позже'
      }
      onRetry={loadProfile}
      empty={rows.length === 0 && 'Отсутствуют счета для удаления'}
    >
      <List
        data={rows}
        renderItem={({ item: { account, address }, index }) => (
          <PageRow
            title={address}
            subtitle={`Лицевой счет №${account.number}`}
            isLastElement={index === rows.length - 1}
            right={
              own &&
              !own.some(({ id }) => sameId(id, account.id)) && (
                <IconButton
                  name="Delete"
                  size={24}
                  color={colors.CARROT_ORANGE}
                  label={`Удалить лицевой счет №${account.number}`}
                  onPress={() => remove(account, address)}
                  style={styles.button}
                />
              )
            }
          />
        )}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  // The glyph, not its touch area, stands at the padding.
  button: { marginRight: -10 },
});
