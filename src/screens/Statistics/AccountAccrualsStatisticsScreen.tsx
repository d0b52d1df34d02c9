import { useState } from 'react';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { byOffset, usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { KvApi } from '#/core/api/KvApi';
import type { Accrual } from '#/core/api/records';
import { ALL_MONTHS, lastMonths, monthTitle, periodQuery } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { setOpenedAccruals } from '#/store/slices/statistics';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** What was charged for a household's account, month by month. */
export function AccountAccrualsStatisticsScreen() {
  const { accountId, number } = useParams('AccountAccrualsStatistics');
  const dispatch = useAppDispatch();
  const client_type = useAppSelector(({ main }) => main.clientType);
  const branch = useAppSelector(({ profile }) => profile.client.branch_code);
  const [window] = useState(() => periodQuery(lastMonths(ALL_MONTHS)));

  const pages = usePages<Accrual>(
    byOffset(10, async (part) => {
      const query = { account_id: accountId, ...window, ...part, client_type, branch };
      return (await KvApi.getAccrualsStatistics(query)).content.accruals ?? [];
    }),
  );

  const analyse = ({ period }: Accrual) => {
    dispatch(setOpenedAccruals(pages.rows));
    NavigationService.navigate('AccountAccrualDetailStatistics', { accountId, number, period });
  };

  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        header={<PageContentTitle title="Начисления за периоды" />}
        empty="Нет начислений за выбранный период"
        keyOf={({ period }) => period}
        renderRow={(accrual, _, isLast) => (
          <PageRow
            iconName="envelope"
            title={monthTitle(accrual)}
            right={formatRouble(accrual.formatted_accrued)}
            isLastElement={isLast}
            onPress={() => analyse(accrual)}
          />
        )}
      />
    </Page>
  );
}
