/*
 * Lists what a customer can arrange and sends a press on a row to that item's detail page. The
 * kind of customer held in the store decides the rows, the heading, the text for an empty list and
 * how fresh the data must be. `useSubscriptions` fills the store, and the rows are rebuilt from it
 * at each render.
 */
import { List } from '#/components/page/List';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PageRow, type PageRowProps } from '#/components/rows/PageRow';
import type { Id } from '#/core/api/endpoint';
import { NavigationService } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { useSubscriptions } from './useSubscriptions';

interface Row extends PageRowProps {
  /**
   * Used as data of the list only: it's taken off before the rest of the row is spread into
   * `PageRow`.
   */
  id: Id;
}

/** The accounts of a household or the organisations whose mail and payments can be arranged. */
export function SubscriptionsScreen() {
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const { accounts, organizations } = useAppSelector((state) => state.accountSubscriptions);
  // An organisation's list waits for a new answer even if the store already holds one. A
  // household's can be shown from the store at once, provided that its profile is loaded in full.
  const page = useSubscriptions({ isFresh: isEntity });

  const rows = isEntity
    ? organizations.map(
        ({ organization_id: id, organization_info: { name } }): Row => ({
          id,
          title: name,
          iconName: 'building',
          onPress: () => NavigationService.navigate('SubscriptionEntityDetail', { id, name }),
        }),
      )
    : accounts.map(
        ({ id, number }): Row => ({
          id,
          title: number,
          rightIconName: 'chevron-right',
          onPress: () => NavigationService.navigate('SubscriptionDetail', { id, number }),
        }),
      );
  const nothing = isEntity
    ? 'У вас нет ни одной организации для подписки'
    : 'У вас нет ни одного Лицевого счета';

  return (
    <Page {...page} scrolls={false} empty={!rows.length && nothing}>
      <List
        data={rows}
        ListHeaderComponent={
          <PageContentTitle title={isEntity ? 'Выберите компанию' : 'Выберите лицевой счет'} />
        }
        renderItem={({ item: { id, ...row }, index }) => (
          <PageRow {...row} isLastElement={index === rows.length - 1} />
        )}
      />
    </Page>
  );
}
