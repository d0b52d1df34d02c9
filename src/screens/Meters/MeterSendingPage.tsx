/*
 * Lists the accounts of all objects from the store in a picker and shows the meters of the chosen
 * one, by contract for an entity and by household otherwise. The choice is kept as an id alone and
 * looked up anew on each render, so a refetch brings fresh data without losing it. A refresh
 * refetches the objects and also raises a counter that is passed to the meter list. When the list
 * reports a sending, it calls makeOffer, and the offers stand at the end of the page.
 */
import { useState } from 'react';
import { ObjectsError } from '#/components/page/ObjectsError';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { useOffers } from '#/components/sheets/useOffers';
import { type Id, sameId } from '#/core/api/endpoint';
import { useParams } from '#/core/NavigationService';
import { readingStatus } from '#/screens/Account/accountModel';
import { NoAccounts } from '#/screens/Account/adding';
import { accountFetchObjects } from '#/store/slices/account';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { ContractMeters } from './ContractMeters';
import { HouseholdMeters } from './HouseholdMeters';

/** First page of the readings tab. */
export const MetersTabScreen = () => <MeterSendingPage />;

/** The same for one account, from wherever its meters are spoken of. */
export function AccountPersonalMetersScreen() {
  const { accountId } = useParams('AccountPersonalMeters');
  return <MeterSendingPage initialAccountId={accountId} />;
}

/** The choice of a personal account or contract, and the readings of its meters. */
function MeterSendingPage({ initialAccountId }: { initialAccountId?: Id }) {
  const dispatch = useAppDispatch();
  const { objects, objectsLoading, objectsLoadingError } = useAppSelector((state) => state.account);
  const isEntity = useAppSelector((state) => state.main.isEntity);
  // The initial id counts on the first render only; from then on the picker alone changes the
  // choice.
  const [chosenId, choose] = useState(initialAccountId);
  const [refreshes, setRefreshes] = useState(0);

  // The object stays beside its account because the address and the organization id are taken from
  // it. Two objects with two accounts and one give three pairs.
  const accounts = objects.flatMap((object) =>
    object.accounts.map((account) => ({ object, account })),
  );
  // If no account matches the id, the first one stands in, so chosen is undefined only when there
  // are no accounts.
  const chosen = accounts.find(({ account }) => sameId(account.id, chosenId)) ?? accounts[0];
  const { offers, makeOffer } = useOffers('send_meters', chosen?.account.id);

  const refresh = () => {
    // Nothing here reads the number itself: a new value tells the list below that a refresh was
    // asked for.
    setRefreshes(refreshes + 1);
    return dispatch(accountFetchObjects());
  };

  // Accounts that are already in the store outweigh a failed reload. The return has to stay below
  // the hooks, which must run in the same order on each render.
  if (objectsLoadingError && !chosen) return <ObjectsError />;

  // Both lists have the account id as key, so another account mounts a new list instead of
  // inheriting the state of the last one.
  return (
    <Page
      isLoading={objectsLoading && !chosen}
      empty={!chosen && <NoAccounts purpose="увидеть и передать показания по приборам учёта" />}
      onRefresh={refresh}
    >
      {chosen && (
        <PageContent column>
          <ModalPicker
            title={isEntity ? 'Выберите договор' : 'Выберите лицевой счет'}
            items={accounts.map(({ object, account }) => ({
              id: account.id,
              title: `${isEntity ? 'Договор' : 'Счет'} № ${account.number}`,
              ...(isEntity ? readingStatus(account, false) : { subtitle: object.address }),
            }))}
            selectedItemId={chosen.account.id}
            onChange={choose}
          />
          {isEntity ? (
            <ContractMeters
              key={chosen.account.id}
              organizationId={chosen.object.id}
              accountId={chosen.account.id}
              status={readingStatus(chosen.account, false)}
              refreshes={refreshes}
              onSent={makeOffer}
            />
          ) : (
            <HouseholdMeters
              key={chosen.account.id}
              accountId={chosen.account.id}
              refreshes={refreshes}
              onSent={makeOffer}
            />
          )}
        </PageContent>
      )}
      {offers}
    </Page>
  );
}
