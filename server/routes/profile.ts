import { type Id, sameId } from '#/core/api/endpoint';
import type { ClientContact } from '#/core/api/records';
import type { Operations } from '../operations';
import type { Contact, Customer } from '../state';

/** "+7912*****34" */
const shown = ({ type, value }: Contact) =>
  type === 'phone' ? `${value.slice(0, 5)}*****${value.slice(-2)}` : value;

export const contactRecord = (contact: Contact): ClientContact => ({
  id: contact.id,
  type: contact.type,
  contact: shown(contact),
});

const textOf = (customer: Customer, id?: Id) => {
  const contact = customer.contacts.find((candidate) => sameId(candidate.id, id));
  return contact && shown(contact);
};

const fullProfile = (customer: Customer) => ({
  client: {
    ...customer.client,
    contacts: {
      phone: textOf(customer, customer.mainContacts.phone),
      email: textOf(customer, customer.mainContacts.email),
    },
  },
  ticket: customer.pendingChange,
});

export const profileOperations = {
  getMainMobileData: (_, { customer }) => {
    const { id, client_id, surname, name, patronymic, avatar, branch_code, ...rest } =
      customer.client;
    return {
      client: {
        id,
        client_id,
        surname,
        name,
        patronymic,
        avatar,
        branch_code,
        full_personal_data: rest.full_personal_data,
        green_energy_enable: rest.green_energy_enable,
        has_ccb: rest.has_ccb,
        has_ny_action: rest.has_ny_action,
        has_email: rest.has_email,
        has_phone: rest.has_phone,
      },
      notifications: customer.notifications,
      modal: customer.modals,
    };
  },
  profile: (_, { customer }) => fullProfile(customer),
  profileEntity: (_, { customer }) => fullProfile(customer),
} satisfies Partial<Operations>;
