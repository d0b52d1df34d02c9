/*
 * Lists a household account's charges page by page and opens the details of the month that is
 * pressed. The rows come from useAccrualPages and are handed to the next screen through the store,
 * while the route carries only the account and the position.
 */
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { PageRow } from '#/components/rows/PageRow';
import { monthTitle } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { setOpenedAccruals } from '#/store/slices/statistics';
import { useAppDispatch } from '#/store/store';
import { useAccrualPages } from './useAccrualPages';

/** What was charged for a household's account, month by month. */
export function AccountAccrualsStatisticsScreen() {
  const { accountId, number } = useParams('AccountAccrualsStatistics');
  const dispatch = useAppDispatch();
  const pages = useAccrualPages(accountId);

  const analyse = (index: number) => {
    // Stored before navigating, because the detail screen reads the months in its first render and
    // sets its position from them just once. The index is valid only for this very array, in this
    // order.
    dispatch(setOpenedAccruals(pages.rows));
    NavigationService.navigate('AccountAccrualDetailStatistics', { accountId, number, index });
  };

  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        header={<PageContentTitle title="Начисления за периоды" />}
        empty="Нет начислений за выбранный период"
        renderRow={(accrual, index, isLast) => (
          <PageRow
            iconName="envelope"
            title={monthTitle(accrual)}
            right={formatRouble(accrual.formatted_accrued)}
            isLastElement={isLast}
            onPress={() => analyse(index)}
          />
        )}
      />
    </Page>
  );
}
