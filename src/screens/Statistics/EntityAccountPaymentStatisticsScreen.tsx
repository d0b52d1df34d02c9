/*
 * Shows the payments of a contract over twelve months, with a picker that narrows them to one
 * source. The picker's choice goes down to the list as part of its query, and the sources named in
 * the answers come back up through a callback to fill the picker. Until the first answer the
 * picker therefore offers just the entry for no choice. Pressing a payment opens a sheet with its
 * details and the bills it went towards.
 */
import { useState } from 'react';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { useOutdated } from '#/components/page/useOutdated';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { inks } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { EntityPaymentItem } from '#/core/api/records';
import { lastMonths, periodQuery } from '#/core/dates';
import { formatRouble } from '#/core/money';
import { useParams } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { useContract } from './useContract';

interface Source {
  code: string;
  name: string;
}

/**
 * The picker's id for no choice; the query carries null in its place.
 */
const ALL = 'all';

/** The payments of a contract's last year, from all sources or from one. */
export function EntityAccountPaymentStatisticsScreen() {
  const { accountId } = useParams('EntityAccountPaymentStatistics');
  // Held here and not in Payments, which is mounted anew whenever the source changes and would
  // lose the picker's items each time.
  const [sources, setSources] = useState<Source[]>([]);
  const [source, setSource] = useState<Id>(ALL);

  // The source is also the key of Payments. Another choice thus throws away the state of its pages
  // and the opened payment, so that payments of two sources don't mix in one list.
  return (
    <Page scrolls={false}>
      <PageContentTitle title="Платежи по договору" />
      <PageContentBlock separated>
        <ModalPicker
          title="Выберите источник платежа"
          iconName="credit-card"
          items={[
            ...sources.map(({ code, name }) => ({ id: code, title: name })),
            { id: ALL, title: 'Не выбрано' },
          ]}
          selectedItemId={source}
          onChange={setSource}
          isLastElement
        />
      </PageContentBlock>
      <Payments
        key={source}
        accountId={accountId}
        source={source === ALL ? null : String(source)}
        onSources={setSources}
      />
    </Page>
  );
}

interface PaymentsProps {
  accountId: Id;
  source: string | null;
  /** The server names the sources with every answer. */
  onSources: (sources: Source[]) => void;
}

function Payments({ accountId, source, onSources }: PaymentsProps) {
  const contract = useContract(accountId);
  // Worked out once per mount, so that all pages are cut from the same twelve months. Computed on
  // each render, the period could move between two pages when the day changes.
  const [window] = useState(() => periodQuery(lastMonths(12)));
  const [payment, setPayment] = useState<EntityPaymentItem>();
  const pages = usePages<EntityPaymentItem>(10, async (part) => {
    // The source comes last and is sent even when it is null, which asks for the payments of all
    // sources.
    const query = { ...contract, ...window, ...part, source };
    const { payments, sources } = (await KvApi.getEntityPaymentsStatistics(query)).content;
    // An answer without sources leaves the picker's items as they were.
    if (sources) onSources(sources);
    return payments;
  });
  const attempts = useAppSelector(({ paymentAttempts }) => paymentAttempts[accountId]);
  useOutdated(attempts, pages.refresh);

  return (
    <>
      <PagedList
        pages={pages}
        empty="Нет платежей за выбранный период"
        failure={tryLater()}
        renderRow={(item, _, isLast) => (
          <PageRow
            iconName="coins-stack"
            title={numberOf(item)}
            subtitle={item.date}
            right={formatRouble(item.amount_formatted)}
            isLastElement={isLast}
            onPress={() => setPayment(item)}
          />
        )}
      />
      <DetailSheet details={payment && detailsOf(payment)} onClose={() => setPayment(undefined)} />
    </>
  );
}

/**
 * An empty number counts as a missing one.
 */
const numberOf = ({ number }: EntityPaymentItem) => (number ? `№ ${number}` : 'Нет номера');

const paid = { color: inks.GREEN };

/**
 * The row for the purpose has no body, as it heads the bills that follow, one row each. A payment
 * without bills ends with that heading, and one without a source has no row for it.
 */
const detailsOf = (payment: EntityPaymentItem): Details => ({
  iconName: 'coins-stack-alt',
  title: numberOf(payment),
  left: payment.date,
  right: formatRouble(payment.amount_formatted),
  rows: [
    { title: 'Номер платежа', body: numberOf(payment) },
    { title: 'Дата платежа', body: payment.date },
    ...(payment.source ? [{ title: 'Источник поступления платежа', body: payment.source }] : []),
    { title: 'Сумма платежа', body: payment.amount_formatted, bodyStyle: paid },
    { title: 'Назначение платежа:' },
    ...(payment.docs ?? []).map(({ number, amount_formatted }) => ({
      title: `В счет оплаты счета №${number}`,
      body: amount_formatted,
      bodyStyle: paid,
    })),
  ],
});
