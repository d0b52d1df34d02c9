/*
 * Lists, adds, hides and removes the places and accounts of the signed-in customer by changing the
 * customer object directly. An ordinary account joins the customer's places at once after its
 * number is checked. One identified by organization takes two calls: the first parks the new place
 * in unconfirmedPlace, and the second moves it into the list once the code has been checked.
 */
import { type Id, sameId } from '../../src/core/api/endpoint';
import { unknownPlace } from '../builders';
import { accountRecord, DOCUMENT_EXCHANGE } from '../ledger';
import { accountOf, type Operations, placeOf, refuse, refuseField } from '../operations';
import { accountsOf, type Customer, type Place } from '../state';
import { checkCode } from './signIn';

const placeRecord = (place: Place) => ({
  id: place.id,
  address: place.address,
  name: place.organization?.name,
  service: place.notice,
  accounts: place.accounts.map((account) => accountRecord(account, place)),
});

/**
 * Filters the accounts of every place, then drops places left without any. An unknown id is no
 * error here, unlike in accountVisibility, where accountOf refuses it.
 */
const removeAccount = (customer: Customer, accountId: Id) => {
  for (const place of customer.places) {
    place.accounts = place.accounts.filter(({ id }) => !sameId(id, accountId));
  }
  customer.places = customer.places.filter(({ accounts }) => accounts.length > 0);
};

const checkNumber = (customer: Customer, number: string) => {
  // Looks for four digits in a row anywhere in the text: "AB1234" passes, "12-34" doesn't.
  // refuseField throws, so the duplicate test below runs only for numbers that passed.
  if (!/\d{4}/.test(number)) refuseField('account_number', 'Лицевой счет не найден');
  if (accountsOf(customer).some((account) => account.number === number)) {
    refuse('account_already_added', 'Лицевой счет уже добавлен');
  }
};

export const accountOperations = {
  getObjectsList: (_, { customer }) => ({
    objects: customer.places.map((place) => ({
      ...placeRecord(place),
      branch: { code: place.accounts[0]?.branch ?? '' },
    })),
  }),
  getOrganizations: (_, { customer }) => ({
    organizations: customer.places.map(placeRecord),
    edoc_link: DOCUMENT_EXCHANGE,
  }),
  addAccount: ({ account_number, branch_code }, { customer }) => {
    checkNumber(customer, account_number);
    customer.places.push(unknownPlace(account_number, branch_code));
  },
  deleteAccount: ({ account_id }, { customer }) => removeAccount(customer, account_id),
  deleteOrganization: ({ organization_id }, { customer }) => {
    // placeOf refuses an unknown id, so the filter below removes an existing place, together with
    // its accounts.
    const place = placeOf(customer, organization_id);
    customer.places = customer.places.filter((other) => other !== place);
  },
  accountVisibility: ({ account_id, hidden }, { customer }) => {
    accountOf(customer, account_id).hidden = hidden;
  },
  entityIdentificationByOrganization: ({ account_number, branch_code, inn, kpp }, { customer }) => {
    checkNumber(customer, account_number);
    const place = unknownPlace(account_number, branch_code);
    place.organization = {
      name: `Организация с ИНН ${inn}`,
      fullName: `Организация с ИНН ${inn}`,
      inn,
      kpp: kpp ?? '',
      ogrn: '0000000000003',
      email: 'info@example.com',
      notices: 'no',
    };
    // A second request before confirmation replaces the waiting place, so one at most is pending.
    customer.unconfirmedPlace = place;
  },
  entityIdentificationVerifyCode: ({ code }, { customer }) => {
    checkCode('code', code);
    if (customer.unconfirmedPlace) customer.places.push(customer.unconfirmedPlace);
    // Clearing the slot keeps a repeated call from adding the same place twice; with nothing
    // pending the call changes nothing.
    customer.unconfirmedPlace = undefined;
  },
} satisfies Partial<Operations>;
