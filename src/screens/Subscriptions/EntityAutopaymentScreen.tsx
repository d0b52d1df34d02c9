/*
 * Lists the contracts of the organisation named in the route, each row managing its own automatic
 * payment. The subscriptions hook drives the page state, while the contracts are read from the
 * store, so a store update reaches the rows without local copies.
 */
import { List } from '#/components/page/List';
import { Page } from '#/components/page/Page';
import { sameId } from '#/core/api/endpoint';
import { useParams } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { ContractAutopayment } from './ContractAutopayment';
import { useSubscriptions } from './useSubscriptions';

/** Which contracts of an organisation are paid by themselves, and how. */
export function EntityAutopaymentScreen() {
  const { objectId } = useParams('EntityAutopayment');
  const page = useSubscriptions({ isFresh: true });
  const organization = useAppSelector(({ accountSubscriptions: { organizations } }) =>
    organizations.find(({ organization_id }) => sameId(organization_id, objectId)),
  );
  // An organisation that isn't found and one without contracts both end as an empty list, which
  // brings up the page's empty message.
  const contracts = organization?.accounts ?? [];
  return (
    <Page {...page} scrolls={false} empty={!contracts.length && 'Не удалось получить данные'}>
      <List
        data={contracts}
        keyExtractor={({ account_id }) => String(account_id)}
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => <ContractAutopayment contract={item} organizationId={objectId} />}
      />
    </Page>
  );
}
