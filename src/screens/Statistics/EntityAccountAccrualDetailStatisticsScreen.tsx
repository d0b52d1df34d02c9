/*
 * Lists the invoices of one month and opens a pressed one in a sheet with its sums and document
 * forms. Nothing is requested for the list: the screen with the contract's charges puts the
 * invoices in the store and then navigates here. The pressed invoice is local state that feeds
 * both the rows of the sheet and DocumentForms.
 */
import { useState } from 'react';
import { Page } from '#/components/page/Page';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import type { Invoice } from '#/core/api/records';
import { formatRouble } from '#/core/money';
import { DocumentForms } from '#/screens/Finances/DocumentSheet';
import { useAppSelector } from '#/store/store';

/** The invoices of one month of a contract. */
export function EntityAccountAccrualDetailStatisticsScreen() {
  // Has to be an array even when there is nothing to show, because its length is read at once. The
  // last row is recognised by being the same object as the last element, not by its id.
  const invoices = useAppSelector(({ statistics }) => statistics.openedInvoices);
  const [invoice, setInvoice] = useState<Invoice>();

  return (
    <Page empty={!invoices.length && 'Нет начислений за выбранный период'}>
      {invoices.map((item) => (
        <PageRow
          key={item.id}
          iconName="envelope"
          title={item.name}
          right={formatRouble(item.formatted_amount_with_tax)}
          isLastElement={item === invoices.at(-1)}
          onPress={() => setInvoice(item)}
        />
      ))}
      <DetailSheet details={invoice && detailsOf(invoice)} onClose={() => setInvoice(undefined)}>
        {invoice && (
          <DocumentForms
            document={{ id: invoice.id, number: invoice.number, date: invoice.date }}
          />
        )}
      </DetailSheet>
    </Page>
  );
}

/**
 * The amount with tax stands twice: formatted by formatRouble in the heading, and as it came in
 * the rows, whose titles already carry the currency sign. The sums are taken from the invoice as
 * they are; nothing here adds the tax up.
 */
const detailsOf = (invoice: Invoice): Details => ({
  iconName: 'coins-stack-alt',
  title: invoice.name,
  left: invoice.date,
  right: formatRouble(invoice.formatted_amount_with_tax),
  rows: [
    { title: 'Номер СФ', body: `№ ${invoice.number}` },
    { title: 'Дата выставления СФ', body: invoice.date },
    { title: 'Период', body: invoice.period },
    { title: 'Сумма без НДС, ₽', body: invoice.formatted_amount_without_tax },
    { title: 'НДС, ₽', body: invoice.formatted_tax },
    { title: 'Сумма с НДС, ₽', body: invoice.formatted_amount_with_tax },
    { title: 'Тип СФ', body: invoice.type },
  ],
});
