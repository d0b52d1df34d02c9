/*
 * Searches an account's payments by period and collects the ticked ones in the refund form. The
 * typed period lives in the form, but a search works on a parsed copy of it, made when the button
 * is pressed. Found and already chosen payments are drawn by the same row function, so ticking in
 * either list changes the one selection.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InputCheckBox } from '#/components/form/InputChoice';
import { InputPeriod } from '#/components/form/InputDate';
import { InputField } from '#/components/form/InputField';
import { HeaderBlock } from '#/components/form/InputTitle';
import { Message } from '#/components/messages/Message';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { Loading } from '#/components/page/Loading';
import { usePages } from '#/components/page/usePages';
import { colors, fonts } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { PaymentHistoryItem } from '#/core/api/records';
import { type MonthRange, parseDate, periodQuery } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { useAppSelector } from '#/store/store';
import type { TopicFormProps } from '../topic';
import { type Refund, wrongPeriod } from './refundRules';

const SEARCH_BY_COMPANY = 'Подать заявку на поиск платежа';

/** The customer looks for payments in a period and ticks those that are to be paid back. */
export function PaymentSearch({ form, context }: TopicFormProps<Refund>) {
  const { period, selectedPayments, searchPayment } = form.value;
  // Messages about the period come from pressing the search button and are kept here, apart from
  // the form's own errors.
  const [errors, setErrors] = useState<ReturnType<typeof wrongPeriod>>({});
  // The last search that was started. The months are a copy, so editing the period afterwards
  // leaves the found list as it is.
  const [search, setSearch] = useState<{ count: number; months: MonthRange }>();

  const start = () => {
    const wrong = wrongPeriod(period);
    setErrors(wrong);
    const [first, last] = [parseDate(period.startDate), parseDate(period.endDate)];
    // A wrong period stops here and leaves the results of an earlier search in place.
    if (Object.keys(wrong).length || !first || !last) return;
    // The count is the key of FoundPayments. Raising it, say from 1 to 2, mounts a new list that
    // loads from its first page, even if the period is the same.
    setSearch({ count: (search?.count ?? 0) + 1, months: { start: first, end: last } });
  };

  // Draws a payment for both lists, the found and the chosen.
  const row = (payment: PaymentHistoryItem, index: number) => {
    const others = selectedPayments.filter(({ id }) => !sameId(id, payment.id));
    // Leaving the payment out shortens the selection only if it was in it: 3 chosen and 2 others
    // mean it is ticked. Ticking adds it to the others, so it can't stand there twice.
    const isChosen = others.length < selectedPayments.length;
    return (
      <InputCheckBox
        key={index}
        value={isChosen}
        title={
          <View style={styles.payment}>
            <Text style={styles.text}>{payment.created_at}</Text>
            <Text style={styles.amount}>{formatRouble(payment.amount_formatted)}</Text>
          </View>
        }
        onValueChange={(isTicked) =>
          form.change({ selectedPayments: isTicked ? [...others, payment] : others })
        }
      />
    );
  };

  // The offer to let the company search appears after the first search. It also shows without one
  // if it is already ticked in the form, so that it can be taken back.
  return (
    <>
      <InputPeriod
        title="Период совершения оплаты"
        required
        dates={period}
        onChangeDates={(dates) => {
          // The messages were about the former dates, and the new ones aren't judged until the
          // next search.
          setErrors({});
          form.change({ period: dates });
        }}
        error={errors}
      />
      <InputField {...form.field('selectedPayments')}>
        <Button inverted title="Поиск" onPress={start} />
      </InputField>
      {search && (
        <FoundPayments
          key={search.count}
          accountId={context.account.id}
          months={search.months}
          row={row}
        />
      )}
      {(search || searchPayment) && (
        <>
          <WarningBlock
            text={`Если в списке нет нужного платежа, попробуйте увеличить период поиска и повторите операцию снова. Если найти платёж не удалось, то нажмите "${SEARCH_BY_COMPANY}"`}
          />
          <InputCheckBox
            value={searchPayment}
            title={SEARCH_BY_COMPANY}
            onValueChange={(isOn) => form.change({ searchPayment: isOn })}
          />
        </>
      )}
      <HeaderBlock title="Выбранные чеки" />
      {selectedPayments.length ? (
        selectedPayments.map(row)
      ) : (
        <Text style={styles.text}>Не выбран ни один чек</Text>
      )}
    </>
  );
}

interface FoundProps {
  accountId: Id;
  months: MonthRange;
  /**
   * Comes from PaymentSearch, so the ticks follow the selection in the form.
   */
  row: (payment: PaymentHistoryItem, index: number) => ReactNode;
}

/**
 * Loads the payments of one period in pages of ten. Another period needs a new instance, which the
 * key in PaymentSearch provides.
 */
function FoundPayments({ accountId, months, row }: FoundProps) {
  const client_type = useAppSelector(({ main }) => main.clientType);
  const { rows, state, loadMore, retry } = usePages<PaymentHistoryItem>(10, async (part) => {
    const query = { account_id: accountId, ...periodQuery(months), ...part, client_type };
    return (await KvApi.getPaymentsStatistics(query)).content.payments;
  });
  // What stands below the rows, picked by the state of loading. At the end there is a message only
  // if no payment was found at all; otherwise nothing is added.
  const rest = {
    loading: <Loading />,
    waiting: <Button inverted title="Загрузить ещё" onPress={loadMore} />,
    failed: <Message text={tryLater('при загрузке чеков')} onRetry={retry} />,
    end: !rows.length && <Text style={styles.text}>Платежей за выбранный период не найдено</Text>,
  }[state];
  return (
    <View style={styles.found}>
      {rows.map(row)}
      {rest}
    </View>
  );
}

const styles = StyleSheet.create({
  found: { marginTop: 16 },
  payment: { flex: 1, flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  amount: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE },
});
