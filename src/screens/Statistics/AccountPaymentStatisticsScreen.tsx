/*
 * Lists the payments for an account page by page, shows the services of a pressed one in a sheet,
 * and opens its fiscal checks. usePages requests the rows for a period fixed at mount, and a press
 * keeps the payment in local state, from which detailsOf fills the sheet. Checks can be asked for
 * from the row or from the sheet; both places depend on hasCheck and dispatch openChecks.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { useOutdated } from '#/components/page/useOutdated';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import { colors, fonts, layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { PaymentHistoryItem } from '#/core/api/records';
import { ALL_MONTHS, lastMonths, periodQuery } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { useParams } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { showFailure } from '#/core/showFailure';
import { getPaymentCheck } from '#/store/slices/payment';
import { useAppDispatch, useAppSelector } from '#/store/store';
import type { Operation } from '#/store/types';
import { hasCheck } from './fiscalCheck';

/** A payment may have several checks. */
const openChecks =
  ({ fiscal_id }: PaymentHistoryItem): Operation<Promise<void>> =>
  async (dispatch) => {
    // A failed request is shown here and goes no further, so the presses that dispatch this
    // operation need neither await it nor catch anything.
    try {
      const links = await dispatch(getPaymentCheck(fiscal_id ?? ''));
      // openPage is called once for each link, in their order. The test ignores case, so an
      // address starting with HTTPS: passes, while one starting with tel: is replaced by undefined
      // and openPage gets just the failure text to go with it.
      for (const link of links) {
        // Phones would hand any other address to an application of its kind.
        openPage(/^https?:/i.test(link) ? link : undefined, 'Не удалось открыть ссылку');
      }
    } catch (error) {
      showFailure(error);
    }
  };

/** What was paid for a household's account. */
export function AccountPaymentStatisticsScreen() {
  const { accountId } = useParams('AccountPaymentStatistics');
  const dispatch = useAppDispatch();
  const client_type = useAppSelector(({ main }) => main.clientType);
  const branch_code = useAppSelector(({ profile }) => profile.client.branch_code);
  // Kept in state so that the bounds stay the same from page to page. If they moved between
  // requests, the offsets would count in different sets, and payments could be repeated or
  // skipped.
  const [window] = useState(() => periodQuery(lastMonths(ALL_MONTHS)));
  // Holds the payment itself, not its position, so an open sheet keeps its content when the list
  // is refreshed behind it.
  const [payment, setPayment] = useState<PaymentHistoryItem>();

  const pages = usePages<PaymentHistoryItem>(10, async (part) => {
    const query = { account_id: accountId, ...window, ...part, client_type, branch_code };
    return (await KvApi.getPaymentsStatistics(query)).content.payments;
  });
  // Picks the attempts of this account alone, so those made for another account don't count as a
  // change here.
  const attempts = useAppSelector(({ paymentAttempts }) => paymentAttempts[accountId]);
  useOutdated(attempts, pages.refresh);

  return (
    <Page scrolls={false}>
      <PagedList
        pages={pages}
        header={<PageContentTitle title="Платежи по счету" />}
        empty="Нет платежей за выбранный период"
        failure="Не удалось получить платежи с сервера, попробуйте позже"
        renderRow={(item, _, isLast) => (
          <PaymentRow
            payment={item}
            isLast={isLast}
            onPress={() => setPayment(item)}
            onCheckPress={() => dispatch(openChecks(item))}
          />
        )}
      />
      <DetailSheet details={payment && detailsOf(payment)} onClose={() => setPayment(undefined)}>
        {payment && hasCheck(payment) && (
          <PageRow
            iconName="download"
            title="Скачать чек"
            isLastElement
            onPress={() => dispatch(openChecks(payment))}
          />
        )}
      </DetailSheet>
    </Page>
  );
}

interface RowProps {
  payment: PaymentHistoryItem;
  isLast: boolean;
  onPress: () => void;
  onCheckPress: () => void;
}

function PaymentRow({ payment, isLast, onPress, onCheckPress }: RowProps) {
  // A payment without the accepted field counts as accepted, because the default replaces
  // undefined; an explicit false adds the note about processing to the title.
  const { created_at, accepted = true, amount_formatted } = payment;
  return (
    <View>
      <PageRow
        iconName="coins-stack"
        title={accepted ? created_at : `${created_at} (в обработке)`}
        right={formatRouble(amount_formatted)}
        rightStyle={styles.amount}
        isLastElement={isLast}
        onPress={onPress}
      />
      {hasCheck(payment) && (
        // A button of its own lies over the row, since buttons can't hold buttons.
        <IconButton
          name="download"
          size={16}
          color={colors.CARROT_ORANGE}
          label={`Скачать чек за ${created_at}`}
          onPress={onCheckPress}
          style={styles.check}
        />
      )}
    </View>
  );
}

/**
 * The source is listed after the services and only together with them: three services give four
 * rows, while a payment without services gives none, not even its source.
 */
const detailsOf = (payment: PaymentHistoryItem): Details => ({
  iconName: 'coins-stack',
  title: payment.created_at,
  left: 'Платеж',
  right: formatRouble(payment.amount_formatted),
  rows: payment.services.length
    ? [
        ...payment.services.map(({ name, amount_formatted }) => ({
          title: name,
          body: formatRouble(amount_formatted),
        })),
        { title: 'Источник поступления платежа', body: payment.source_payment },
      ]
    : [],
});

/**
 * The two styles depend on each other. The button is pinned near the right edge and stretched over
 * the height of the row, and the right padding of the amount leaves room for its icon. Rows
 * without a check keep the padding too, so the amounts stay in one column.
 */
const styles = StyleSheet.create({
  amount: { ...fonts.FONT_B15S, paddingRight: 28, color: colors.GRAYISH_BLUE },
  check: { position: 'absolute', top: 0, bottom: 0, right: 4, width: layout.TOUCH },
});
