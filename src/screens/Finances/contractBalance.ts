import type { ContractState, EntityBalancePeriod, FinancialDocument } from '#/core/api/records';
import { leftToPay, presentState } from '#/core/debt';
import { formatMoney } from '#/core/money';

/** A figure of the contract's balance, with the documents that it consists of. */
export interface Line {
  title: string;
  /** Written for reading, without the currency. */
  amount: string;
  /** Debts and what was paid stand out by their colour. */
  kind?: 'debt' | 'paid';
  documents?: { document: FinancialDocument; amount?: string }[];
  canDownload?: boolean;
}

const overpaymentLine = ({ date, overpayment_formatted }: ContractState): Line => ({
  title: `Переплата с учётом авансовых платежей на ${date}`,
  amount: overpayment_formatted,
  kind: 'paid',
});

/** How the sum to pay came about since the end of the month before. */
export function summaryOf(months: EntityBalancePeriod[]): Line[] {
  const [previous, current] = months;
  const state = presentState(months);
  if (!previous || !current || !state) return [];

  const left = formatMoney(leftToPay(months));
  const { last } = previous;
  return [
    ...(last
      ? ([
          { title: `Задолженность на ${last.date}`, amount: last.debt_formatted, kind: 'debt' },
          { title: `Переплата на ${last.date}`, amount: last.overpayment_formatted, kind: 'paid' },
        ] as const)
      : []),
    {
      title: `Авансовые счета за ${current.month_name}`,
      amount: current.fin_docs_amount_formatted,
    },
    { title: `Оплачено в ${current.month_declination}`, amount: current.payments_amount_formatted },
    overpaymentLine(state),
    { title: `Остаток к оплате на ${state.date}`, amount: left, kind: 'debt' },
    { title: 'Итого к оплате', amount: left },
  ];
}

/** A month from its opening to its closing state. Only the first one is billed already. */
export function linesOf(month: EntityBalancePeriod, isBilled: boolean): Line[] {
  const { first, last, fin_docs, payments } = month;
  const stateLines = (title: string, state?: ContractState): Line[] =>
    state
      ? [
          {
            title: `${title} ${state.date}`,
            amount: state.debt_formatted,
            kind: 'debt',
            documents: state.docs.map((document) => ({
              document,
              amount: document.debt_formatted,
            })),
            canDownload: true,
          },
          overpaymentLine(state),
        ]
      : [];
  const withAmounts = (documents: FinancialDocument[]) =>
    documents.map((document) => ({ document, amount: document.amount_formatted }));

  return [
    ...stateLines('Задолженность на', first),
    {
      title: isBilled ? 'Начислено' : `Авансовые счета за ${month.month_name}`,
      amount: month.fin_docs_amount_formatted,
      documents: withAmounts(fin_docs),
      canDownload: true,
    },
    {
      title: 'Оплачено',
      amount: month.payments_amount_formatted,
      kind: 'paid',
      documents: withAmounts(payments),
    },
    ...stateLines(isBilled ? 'Задолженность на' : 'Остаток к оплате на', last),
  ];
}

export type DownloadableDocument = Pick<FinancialDocument, 'id' | 'number' | 'date' | 'type_code'>;

/** The forms in which a document can be had. */
export const documentForms = ({ type_code = '' }: DownloadableDocument) =>
  ['acc', 'zacc'].includes(type_code)
    ? ([{ id: 'schet', title: 'Скачать счёт на оплату', iconName: 'invoice' }] as const)
    : ([
        { id: 'sf', title: 'Скачать счёт-фактуру', iconName: 'invoice' },
        { id: 'rved', title: 'Скачать Расчётную ведомость', iconName: 'transfer-cert' },
      ] as const);

/** The name under which the company files a document. */
export const documentName = (form: string, { number, date }: DownloadableDocument) =>
  `${form}-${(number || date).replace(/[/\\]/, '-')}`;
