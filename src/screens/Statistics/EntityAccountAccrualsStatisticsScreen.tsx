/*
 * Lists the charges of a contract by month, offers them for export, and opens the invoices of a
 * pressed month. usePages requests the rows for the contract and a period fixed at mount, and the
 * export uses the same two. The invoices arrive with each row, so opening a month means putting
 * them in the store and navigating to the screen that reads them.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { ExportTitle } from '#/components/page/ExportTitle';
import { Page } from '#/components/page/Page';
import { PagedList } from '#/components/page/PagedList';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { EntityAccrualItem } from '#/core/api/records';
import { ALL_MONTHS, lastMonths, periodQuery } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { exportEntityAccruals, setOpenedInvoices } from '#/store/slices/statistics';
import { useAppDispatch } from '#/store/store';
import { useContract } from './useContract';

/** What was charged for a contract, month by month; behind each month are its invoices. */
export function EntityAccountAccrualsStatisticsScreen() {
  // The number isn't part of the list request: it goes to the export as account_number and on to
  // the details screen in its route.
  const { accountId, number } = useParams('EntityAccountAccrualsStatistics');
  const dispatch = useAppDispatch();
  const contract = useContract(accountId);
  // Computed once, so that later pages continue the same period as the first one and the export
  // covers the same months as the list.
  const [window] = useState(() => periodQuery(lastMonths(ALL_MONTHS)));

  const pages = usePages<EntityAccrualItem>(15, async (part) => {
    // Joins the contract, the period and the limits of one page, which usePages provides for 15
    // entries at a time.
    const query = { ...contract, ...window, ...part };
    return (await KvApi.getEntityAccrualsStatistics(query)).content.accruals_mobile;
  });

  // The store has to be filled before navigating, because the route carries the account, the
  // number and the period but not the invoices. Each press replaces the invoices opened before.
  const openInvoices = ({ period, docs }: EntityAccrualItem) => {
    dispatch(setOpenedInvoices(docs));
    NavigationService.navigate('EntityAccountAccrualDetailStatistics', {
      accountId,
      number,
      period,
    });
  };

  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        header={
          <>
            <ExportTitle
              title="Начисления за периоды"
              write={() =>
                dispatch(exportEntityAccruals({ ...contract, account_number: number, ...window }))
              }
            />
            <Text style={styles.note}>
              Формирование счетов-фактур осуществляется в срок до 5 числа. По завершении
              формирования Счета-фактуры будут доступны к просмотру
            </Text>
          </>
        }
        empty="Нет начислений за выбранный период"
        renderRow={(accrual, _, isLast) => (
          <PageRow
            iconName="envelope-receive"
            title={accrual.period}
            right={formatRouble(accrual.amount_formatted)}
            isLastElement={isLast}
            onPress={() => openInvoices(accrual)}
          />
        )}
      />
    </Page>
  );
}

/**
 * The font is spread first, so the padding and the colour set after it win over values of the same
 * name.
 */
const styles = StyleSheet.create({
  note: {
    ...fonts.FONT_C13,
    paddingTop: 8,
    paddingHorizontal: layout.PAGE_PADDING,
    color: colors.BLACK_69,
  },
});
