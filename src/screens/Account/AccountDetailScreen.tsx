/*
 * Finds the account named by the route in the store and draws its page: status cards, a retry row
 * when the balance is in doubt, warnings and the menu. The outer component deals with an account
 * that can't be found, so the inner one can rely on having both records. Cards report an action by
 * name, which is looked up in a table of handlers. Pulling down and the retry row share one
 * refresh, and the opened account is kept in the store while the page is mounted.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { InfoModalMain } from '#/components/sheets/InfoModalMain';
import { colors, layout } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import type { Account, AccountObject } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { regionalUrl } from '#/core/regions';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { useBalance } from '#/screens/Finances/useBalance';
import { objectOfAccount, setOpenedAccount } from '#/store/slices/account';
import { fetchAccountBalance } from '#/store/slices/accountBalance';
import { refreshBalance } from '#/store/slices/payment';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { Operation } from '#/store/types';
import { AccountDetailMenu } from './AccountDetailMenu';
import { accountActions } from './accountActions';
import { type CardAction, statusCards } from './accountStatus';
import { MoratoriumWarning } from './MoratoriumWarning';
import { RetryRow } from './RetryRow';
import { StatusCards } from './StatusCards';

const NO_METERS = `Счётчиков в помещении нет, или установленные непригодны для расчётов: вышел срок службы или поверки. Возможно также, что услуга отключена или приостановлена.

Если услуга действует и установлен исправный счётчик, повторите попытку позже. Если это не поможет, передайте нам документы на счётчик.`;

/**
 * Serves both as a button's label and as the answer compared with after ask, so the two uses must
 * share this constant.
 */
const ABOUT_METERS = 'Создать обращение на изменение данных по приборам учета';

/** The page of a household's account or an organisation's contract. */
export function AccountDetailScreen() {
  const { accountId, isEntity } = useParams('AccountDetail');
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  const object = objectOfAccount(objects, accountId);
  const account = object?.accounts.find(({ id }) => sameId(id, accountId));

  // The account may leave the cabinet while its page is open.
  if (!object || !account) {
    // A failed load is checked first: an empty list would otherwise read as the account having
    // been removed.
    if (objectsLoadingError) return <ObjectsError />;
    const what = isEntity ? 'договора' : 'счёта';
    return <Page isLoading={objectsLoading} empty={`Этого ${what} больше нет в личном кабинете`} />;
  }
  return <AccountDetail object={object} account={account} />;
}

function AccountDetail({ object, account }: { object: AccountObject; account: Account }) {
  const { id } = account;
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const branch = useAppSelector((state) => state.profile.client.branch_code);
  // The entry may not exist yet, and destructuring undefined would throw; with the empty object
  // both values are undefined.
  const { modals, isOutdated } = useAppSelector((state) => state.accountBalance.entries[id]) ?? {};
  const { isStale, page } = useBalance(id);
  const [isRetrying, setRetrying] = useState(false);
  // True after an error, and also while a retry is loading, when the error may already be cleared.
  // A first load has isRetrying false and doesn't count as missing.
  const isMissing = !!page.error || (isRetrying && page.isLoading);
  const documentsPage = account.edocLink || regionalUrl(branch, '/business/service/doc/');

  // New appeals concern the account that is open.
  useEffect(() => {
    // Depends on the ids and not on the records, so a reloaded list with the same account doesn't
    // clear and set it again. When an id changes, the cleanup runs before the new pair is set.
    dispatch(setOpenedAccount({ accountId: id, objectId: object.id }));
    return () => {
      dispatch(setOpenedAccount(null));
    };
  }, [dispatch, id, object.id]);

  // A failure stays in sight while the load is tried again.
  const refresh = async () => {
    // Uses the values from the render in which refresh was made. Pulling down on a good balance
    // gives false, so no retry row appears; after a failure it gives true, and the row stays and
    // turns busy.
    setRetrying(isStale || isMissing);
    const load: Operation<Promise<unknown>> = isOutdated
      ? refreshBalance(id)
      : fetchAccountBalance(id, true);
    // Caught here so that the reset below still runs; a rejection would leave the retry row busy.
    await dispatch(load).catch((error) => {
      showFailure(error);
    });
    setRetrying(false);
  };

  // The Record type makes the compiler ask for a handler for each CardAction. The two written out
  // below come after the spread and would win over handlers of the same name in it.
  const act: Record<CardAction, () => void> = {
    ...accountActions(object, account, isEntity),
    explainNoMeters: async () => {
      const answer = await ask({
        title: 'Нет счётчиков',
        text: NO_METERS,
        buttons: [ABOUT_METERS, 'Закрыть'],
      });
      if (answer !== ABOUT_METERS) return;
      NavigationService.navigate('TicketCreate', {
        id,
        organizationId: object.id,
        categoryCode: 'etc',
        subcategoryCode: 'etc',
        call_type: 'help',
      });
    },
    openDocuments: () => openPage(documentsPage),
  };

  return (
    <Page topColor={colors.GRAYISH_BLUE} onRefresh={refresh}>
      <View style={styles.band}>
        <StatusCards
          cards={statusCards(account, {
            isEntity,
            isBalanceKnown: !isMissing && !isOutdated,
            hasDocumentsPage: !!documentsPage,
          })}
          onPress={(action) => act[action]()}
        />
      </View>
      {(isStale || isMissing || isRetrying) && (
        <RetryRow title="Не удалось обновить баланс" isBusy={isRetrying} onPress={refresh} />
      )}
      {account.moratorium && <MoratoriumWarning />}
      <AccountDetailMenu object={object} account={account} isEntity={isEntity} />
      {modals && <InfoModalMain modals={modals} accountId={id} />}
    </Page>
  );
}

const styles = StyleSheet.create({
  band: { paddingBottom: layout.PAGE_PADDING, backgroundColor: colors.GRAYISH_BLUE },
});
