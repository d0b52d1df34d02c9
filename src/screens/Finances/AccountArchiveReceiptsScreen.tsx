/*
 * Lists the months with a receipt for a chosen period and opens a receipt on press. The screen
 * turns the period into a query, and ReceiptList hands it to useReceiptMonths, which asks the
 * server again while the answer is marked as unchecked. Months found so far are shown above a
 * footer that tells the state: loading, nothing found or failed. Each row has its own useReceipt,
 * so one being opened doesn't mark the others as busy.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Message } from '#/components/messages/Message';
import { List } from '#/components/page/List';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { PeriodFilter } from '#/components/sheets/PeriodFilter';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import {
  ALL_MONTHS,
  lastMonths,
  MONTH_PERIOD_FORMAT,
  monthNames,
  parseDate,
  periodQuery,
} from '#/core/dates';
import { useParams } from '#/core/NavigationService';
import { PdfRow } from './PdfRow';
import { useReceipt } from './receiptDownload';

/** The months for which an account has a receipt. */
export function AccountArchiveReceiptsScreen() {
  const { accountId } = useParams('AccountArchiveReceiptsScreen');
  const [period, setPeriod] = useState(() => lastMonths(12));
  const presets = { 'Последние 12 месяцев': lastMonths(12), 'Всё время': lastMonths(ALL_MONTHS) };
  // Serialised, the query is also the key of ReceiptList: another period mounts a new list, which
  // starts as 'checking' with no months instead of showing those of the former period.
  const query = {
    account_id: accountId,
    ...periodQuery(period),
  };
  return (
    <Page scrolls={false}>
      <PeriodFilter presets={presets} period={period} onChange={setPeriod} />
      <ReceiptList key={JSON.stringify(query)} query={query} />
    </Page>
  );
}

/**
 * In milliseconds, counted from the arrival of an unchecked answer, so two requests of one run
 * don't overlap.
 */
const RECHECK_PAUSE = 3000;

interface Query {
  account_id: Id;
  period_from: string;
  period_to: string;
}

/** The months with a receipt, newest first. The server may need some time to check them all. */
function useReceiptMonths({ account_id, period_from, period_to }: Query) {
  // Losing focus stops the polling, and regaining it loads again. The months and the state stay as
  // they were until the new answer comes.
  const isFocused = useIsFocused();
  const [attempt, setAttempt] = useState(0);
  const [months, setMonths] = useState<string[]>([]);
  const [state, setState] = useState<'checking' | 'ready' | 'failed'>('checking');

  useEffect(() => {
    if (!isFocused) return;
    let timer: ReturnType<typeof setTimeout>;
    // clearTimeout can't stop a request under way, so this flag makes load ignore an answer that
    // comes after the cleanup.
    let isWanted = true;

    const load = async () => {
      // A failure becomes null, which keeps it apart from an answer with no months.
      const answer = await KvApi.getAccountArchiveReceipts({ account_id, period_from, period_to })
        .then(({ content }) => content.dates)
        .catch(() => null);
      if (!isWanted) return;
      // An answer that doesn't say is final: waiting for a better one might never end.
      const isProvisional = answer?.checked === false;
      setState(answer ? (isProvisional ? 'checking' : 'ready') : 'failed');
      // After a failure the months already shown stay, with the error below them.
      if (!answer) return;
      // An unchecked answer fills the list too, so found months appear while the loading sign
      // remains. Only months marked as existing are kept, and the order of the answer is turned
      // round.
      setMonths(
        Object.entries(answer.items)
          .filter(([, exists]) => exists)
          .map(([month]) => month)
          .reverse(),
      );
      if (isProvisional) timer = setTimeout(load, RECHECK_PAUSE);
    };
    load();
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [isFocused, attempt, account_id, period_from, period_to]);

  // A new attempt number makes the effect run again; its cleanup first cancels what the former run
  // left behind.
  const retry = () => {
    setState('checking');
    setAttempt(attempt + 1);
  };
  return { months, state, retry };
}

function ReceiptList({ query }: { query: Query }) {
  const { months, state, retry } = useReceiptMonths(query);
  // An empty list says so only in the 'ready' state, since while checking more months may still
  // turn up.
  const rest = {
    checking: <Loading />,
    ready: !months.length && <Message text="Нет начислений за выбранный период" />,
    failed: (
      <Message
        text={`Ошибка при получении квитанций\nПожалуйста, попробуйте позже или сообщите в техническую поддержку`}
        onRetry={retry}
      />
    ),
  }[state];

  return (
    <List
      data={months}
      keyExtractor={(month) => month}
      contentContainerStyle={{ flexGrow: 1 }}
      renderItem={({ item, index }) => (
        <Receipt
          accountId={query.account_id}
          period={item}
          isLastElement={index === months.length - 1}
        />
      )}
      ListFooterComponentStyle={{ flexGrow: 1 }}
      ListFooterComponent={rest || undefined}
    />
  );
}

interface ReceiptProps {
  accountId: Id;
  /** "MM.YYYY" */
  period: string;
  isLastElement: boolean;
}

function Receipt({ accountId, period, isLastElement }: ReceiptProps) {
  const receipt = useReceipt(accountId, period);
  // A period that can't be parsed is shown as it came.
  const month = parseDate(period, MONTH_PERIOD_FORMAT);
  return (
    <PdfRow
      title={month ? `${monthNames[month.month()]}, ${month.year()}` : period}
      isBusy={receipt.isLoading}
      isLastElement={isLastElement}
      onPress={receipt.open}
    />
  );
}
