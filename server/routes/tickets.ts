/*
 * Serves the appeal form, files appeals and lists them with their answers. Category and reason
 * codes from a request are turned into titles through a catalogue chosen by the kind of customer,
 * and the same catalogue feeds the form, so the two agree. Tickets live in the list of the account
 * they concern, newest first. Complaints and rating look a ticket up across the customer's
 * accounts and change it in place. An appeal with personal details also leaves a pending change on
 * the customer.
 */
import { type ClientType, EClientTypes } from '../../src/core/api/AppConfig';
import { type Id, sameId } from '../../src/core/api/endpoint';
import type { Ticket, TicketCategory } from '../../src/core/api/records';
import { today } from '../calendar';
import { documentLink } from '../documents';
import { accountOf, type Operations, page, refuse } from '../operations';
import { accountsOf, type Customer, newId } from '../state';
import { fullName } from './profile';

/**
 * Outer keys are category codes and inner keys are reason codes. Both come back in requests, so
 * renaming a key changes what clients must send.
 */
type Catalogue = Record<string, { name: string; reasons: Record<string, string> }>;

/**
 * Shared by both kinds of customer. The reason about being kept informed is added per kind below,
 * because its code differs: quality_of_information for individuals, quality_information for
 * organizations.
 */
const complaints: Catalogue[string] = {
  name: 'Жалобы и предложения',
  reasons: {
    quality_calculation_account_status_accrual: 'На качество расчета и начислений',
    quality_applications: 'На качество выполнения заявок',
    mobile_application: 'На работу мобильного приложения',
    gratitude: 'Благодарности',
    offers: 'Предложения',
  },
};

const consultation: Catalogue[string] = {
  name: 'Консультация',
  reasons: {
    by_metering_device: 'По прибору учета',
    on_tariffs_utilities: 'По тарифам',
    work_apps: 'По работе личного кабинета и приложения',
  },
};

const other: Catalogue[string] = { name: 'Прочее', reasons: { etc: 'Другой вопрос' } };

/**
 * Key order matters: ticketForm lists categories and reasons in the order written here.
 */
const catalogues: Record<ClientType, Catalogue> = {
  [EClientTypes.INDIVIDUAL]: {
    complaints_and_suggestions: {
      ...complaints,
      reasons: { ...complaints.reasons, quality_of_information: 'На качество информирования' },
    },
    contractual_work: {
      name: 'Договорная работа',
      reasons: {
        opening_personal_account: 'Открытие лицевого счета',
        closing_personal_account: 'Закрытие лицевого счета',
      },
    },
    operations_personal_account: {
      name: 'Операции по лицевому счету',
      reasons: {
        transfer_funds_services: 'Перенос денежных средств между услугами',
        transfer_funds_accounts: 'Перенос денежных средств на другой лицевой счет',
        refund_policy: 'Возврат денежных средств',
        account_change_personal_data: 'Изменение персональных данных',
        account_change_object_data: 'Изменение данных помещения',
        account_change_meter_data: 'Изменение данных прибора учета',
        account_change_other_data: 'Изменение других данных лицевого счета',
        recalculation_according_new_indications: 'Перерасчет по новым показаниям',
        recalculation_change_family_composition: 'Перерасчет при изменении числа проживающих',
        recalculation_temporary_absence: 'Перерасчет за временное отсутствие',
        verification_metering_device: 'Опломбировка или проверка прибора учета',
      },
    },
    consultation,
    etc: other,
  },
  [EClientTypes.ENTITY]: {
    complaints_and_suggestions: {
      ...complaints,
      reasons: { ...complaints.reasons, quality_information: 'На качество информирования' },
    },
    contractual_work: {
      name: 'Договорная работа',
      reasons: {
        contract_change: 'Изменение договора',
        contract_documents: 'Акты, счета и справки',
      },
    },
    consultation,
    etc: other,
  },
};

const entries = (names: [code: string, name: string][]): TicketCategory[] =>
  names.map(([code, name]) => ({ id: code, code, name, documents: null }));

interface Appeal {
  category_code: string;
  subcategory_code: string;
  message: string;
}

/**
 * Builds a ticket without storing it, which lets createTicketWithoutAuth use it with no customer.
 * Unknown codes don't fail: category "etc" with reason "abc" becomes «Прочее» and «Другой вопрос»,
 * and a known category keeps its name even when the reason is unknown.
 */
function makeTicket(kind: ClientType, appeal: Appeal): Ticket {
  const category = catalogues[kind][appeal.category_code];
  return {
    id: newId(),
    number: null,
    number_formatted: null,
    created_at: today(),
    category: { name: category?.name ?? 'Прочее' },
    subcategory: { name: category?.reasons[appeal.subcategory_code] ?? 'Другой вопрос' },
    message: appeal.message,
    answer: null,
    answer2: null,
    rating: 0,
    rating_view: true,
    can_complain: true,
  };
}

/**
 * Refuses a message made of nothing but whitespace. createTicket goes straight to recordTicket
 * when details are sent, since such an appeal may have no text.
 */
function addTicket(customer: Customer, accountId: Id | null | undefined, appeal: Appeal) {
  if (!appeal.message.trim()) refuse('empty_message', 'Напишите текст обращения');
  return recordTicket(customer, accountId, appeal);
}

/**
 * Puts the ticket at the front to keep the list newest first. When no account matches, the ticket
 * is still returned but joins no list.
 */
function recordTicket(customer: Customer, accountId: Id | null | undefined, appeal: Appeal) {
  const ticket = makeTicket(customer.kind, appeal);
  const account = accountsOf(customer).find(({ id }) => sameId(id, accountId));
  account?.tickets.unshift(ticket);
  return { ticket };
}

/**
 * Searches just this customer's accounts, so the id of another customer's ticket counts as not
 * found. The result is the stored object, and changes to it last.
 */
const ticketOf = (customer: Customer, ticketId: Id) =>
  accountsOf(customer)
    .flatMap(({ tickets }) => tickets)
    .find(({ id }) => sameId(id, ticketId)) ?? refuse('ticket_not_found', 'Обращение не найдено');

/** Titles of the profile fields that an appeal may change. */
const changedFields: Record<string, string> = {
  inn: 'ИНН',
  snils: 'СНИЛС',
  birthday: 'Дата рождения',
  birthplace: 'Место рождения',
};

/**
 * Kept apart from changedFields because these names, such as type and number, have this meaning
 * only inside the document part of an appeal.
 */
const changedDocumentFields: Record<string, string> = {
  type: 'Документ, удостоверяющий личность',
  series: 'Серия документа',
  number: 'Номер документа',
  department_code: 'Код подразделения',
  date_issue: 'Дата выдачи',
  expiration_date: 'Срок действия документа',
  issued_by: 'Кем выдан',
};

export const ticketOperations = {
  // Pages first, so answer links are built only for the tickets returned. Each ticket is copied
  // before answer_files is added, leaving the stored one as it was.
  fetchTickets: ({ account_id, ...part }, { customer, origin }) => ({
    tickets: page(accountOf(customer, account_id).tickets, part).map((ticket) => ({
      ...ticket,
      answer_files: ticket.answer
        ? [
            {
              id: ticket.id,
              name: `answer-${ticket.id}.pdf`,
              link: documentLink(origin, `answer-${ticket.id}.pdf`, ['Ответ', ticket.answer]),
            },
          ]
        : [],
    })),
  }),
  // An organization gets its accounts grouped by place id, with the places as organizations; an
  // individual gets one flat list. The key in sub_subcategories is a reason code from
  // consultation, so the two must be renamed together.
  ticketForm: (_, { customer }) => {
    const { kind, client, contacts, mainContacts, places } = customer;
    const catalogue = catalogues[kind];
    // Picks out two fields, so bills, meters and the rest of an account don't go out with the
    // form.
    const numbers = (accounts: { id: number; number: string }[]) =>
      accounts.map(({ id, number }) => ({ id, number }));
    const main = (id?: Id) => contacts.find((contact) => sameId(contact.id, id))?.value;
    return {
      categories: entries(Object.entries(catalogue).map(([code, { name }]) => [code, name])),
      subcategories: Object.fromEntries(
        Object.entries(catalogue).map(([code, { reasons }]) => [
          code,
          entries(Object.entries(reasons)),
        ]),
      ),
      sub_subcategories: {
        on_tariffs_utilities: {
          name: 'Услуга',
          placeholder: 'Выберите услугу',
          list: [
            { code: 'electricity', name: 'Электроэнергия' },
            { code: 'heat', name: 'Отопление' },
          ],
        },
      },
      user: {
        fio: fullName(client),
        contacts: { phone: main(mainContacts.phone), email: main(mainContacts.email) },
        ...(kind === EClientTypes.ENTITY
          ? {
              accounts: Object.fromEntries(
                places.map((place) => [place.id, numbers(place.accounts)]),
              ),
              organizations: places.map(({ id }) => ({ id })),
            }
          : { accounts: numbers(accountsOf(customer)) }),
      },
    };
  },
  createTicket: ({ account_id, detail, ...appeal }, { customer }) => {
    const created = detail
      ? recordTicket(customer, account_id, appeal)
      : addTicket(customer, account_id, appeal);
    // Turns the names of sent fields into titles; a name missing from the table yields an empty
    // array and vanishes in flatMap. The values themselves are not kept.
    const titles = (values: object, known: Record<string, string>) =>
      Object.keys(values).flatMap((field) => known[field] ?? []);
    // The document is split off to be read with its own table. A detail holding inn and a document
    // with series gives «ИНН» and «Серия документа», in that order.
    const { document = {}, ...person } = detail ?? {};
    const fields = [
      ...titles(person, changedFields),
      ...titles(document as object, changedDocumentFields),
    ];
    // A newer change replaces the pending one. An appeal that names no known field leaves the
    // earlier one standing.
    if (fields.length) {
      customer.pendingChange = { id: created.ticket.id, status: 'new', fields };
    }
    return created;
  },
  createEntityTicket: ({ account_id, ...appeal }, { customer }) =>
    addTicket(customer, account_id, appeal),
  // There is no customer to take the kind from, so it comes from the request, or is an individual
  // by default. The ticket goes back to the caller and is not stored.
  createTicketWithoutAuth: (appeal) => ({
    ticket: makeTicket(appeal.client_type ?? EClientTypes.INDIVIDUAL, appeal),
  }),
  uploadTicketFiles: ({ uri }) => ({ files: [{ id: uri }] }),
  // Ids become strings because a Map tells the number 5 from the text "5".
  removeUploadedTicketFiles: ({ files }, { state }) => {
    for (const id of files) state.files.delete(String(id));
  },
  // Files the complaint as a new ticket on the account of the disputed one. The search by includes
  // works because ticketOf returns the stored object, not a copy. Both codes must stay in the
  // catalogues of both kinds, or the titles fall back to the general ones.
  complainTicket: ({ ticket_id, message }, { customer }) => {
    const ticket = ticketOf(customer, ticket_id);
    ticket.can_complain = false;
    const account = accountsOf(customer).find(({ tickets }) => tickets.includes(ticket));
    return addTicket(customer, account?.id, {
      category_code: 'complaints_and_suggestions',
      subcategory_code: 'quality_applications',
      message,
    });
  },
  evaluate: ({ ticket_id, score }, { customer }) => {
    ticketOf(customer, ticket_id).rating = score;
  },
} satisfies Partial<Operations>;
