/*
 * Shows how the bill of one month splits over its services, with the sum above and, if the accrual
 * says so, a row for the receipt below. The accrual comes complete from the parent, so the one
 * thing loaded from here is the receipt, whose state and opening come from useReceipt.
 */
import { PageRow } from '#/components/rows/PageRow';
import type { Id } from '#/core/api/endpoint';
import type { Accrual } from '#/core/api/records';
import { toKopecks } from '#/core/money';
import { ask } from '#/platform/dialog';
import { AmountHeadline } from '#/screens/Finances/BalanceParts';
import { useReceipt } from '#/screens/Finances/receiptDownload';
import { ServiceShares } from '#/screens/Finances/ServiceShares';

interface Props {
  accountId: Id;
  accrual: Accrual;
}

/** Receipts are asked for by their period. */
const explainMissing = () =>
  ask({
    title: 'Скачивание квитанции',
    text: 'Произошла ошибка при загрузке данных для квитанции, попробуйте ещё раз',
    buttons: ['Ок'],
  });

/** Which services a month's bill consists of, and the receipt for it. */
export function AccrualMonth({ accountId, accrual }: Props) {
  // The default covers an accrual without services, so that ServiceShares gets an empty list
  // instead of undefined.
  const { month, year, period, accrued, services = [], show_receipt_button } = accrual;
  // Called even if no receipt is offered or the period is missing, because hooks must run in the
  // same order on each render. The row below decides what a press does: without a period it
  // explains the failure and leaves receipt.open alone.
  const receipt = useReceipt(accountId, period);

  return (
    <>
      <AmountHeadline
        debt={toKopecks(accrued)}
        caption={`Структура начислений за ${month}, ${year}`}
      />
      <ServiceShares
        services={services}
        amountOf={(service) => service.accrued}
        shareOf={(service) => service.formatted_percent_accrued}
      />
      {show_receipt_button && (
        <PageRow
          iconName="download"
          title="Скачать квитанцию"
          subtitle="за текущий месяц"
          rightIconName="chevron-right"
          isBusy={receipt.isLoading}
          isLastElement
          onPress={period ? receipt.open : explainMissing}
        />
      )}
    </>
  );
}
