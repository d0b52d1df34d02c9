/*
 * Reads and edits the customer of the current call: profile fields, picture, password, contacts
 * and social links. Changes are made in place on the customer held in state. A contact is added in
 * two calls: the first checks the value and stores nothing, the second checks the code and stores
 * it. Main contacts are kept as ids per type and looked up in the contact list when the profile is
 * read.
 */
import { type Id, sameId } from '../../src/core/api/endpoint';
import type { ClientContact, ClientProfile, ContactType } from '../../src/core/api/records';
import { byId, type Call, type Operations, refuse, refuseField } from '../operations';
import { type Contact, type Customer, newId } from '../state';
import { checkCode, findCustomer } from './signIn';

/**
 * Empty parts are dropped before joining, so a missing patronymic leaves no trailing space.
 */
export const fullName = ({ surname, name, patronymic }: ClientProfile) =>
  [surname, name, patronymic].filter(Boolean).join(' ');

/** "+7912*****34" */
const shown = ({ type, value }: Contact) =>
  type === 'phone' ? `${value.slice(0, 5)}*****${value.slice(-2)}` : value;

export const contactRecord = (contact: Contact): ClientContact => ({
  id: contact.id,
  type: contact.type,
  contact: shown(contact),
});

/**
 * Searches just this customer's contacts, so the id of somebody else's contact is refused like an
 * unknown one.
 */
export const contactOf = ({ contacts }: Customer, contactId: Id) =>
  contacts.find(({ id }) => sameId(id, contactId)) ??
  refuse('contact_not_found', 'Контакт не найден');

const fullProfile = (_: unknown, { customer }: Call) => {
  const textOf = (type: ContactType) => {
    const id = customer.mainContacts[type];
    // A type without a main contact gives undefined. An id whose contact is gone makes `contactOf`
    // refuse, and the whole profile request with it.
    return id ? shown(contactOf(customer, id)) : undefined;
  };
  return {
    client: { ...customer.client, contacts: { phone: textOf('phone'), email: textOf('email') } },
    ticket: customer.pendingChange,
  };
};

interface ProfileChange {
  avatar?: Id | null;
  delete_file?: 0 | 1;
}

/** Takes the fields as they are; the picture is named by its upload. */
function changeProfile(
  { avatar, delete_file, ...fields }: ProfileChange,
  { customer, origin }: Call,
) {
  // Fields absent from the request keep their values, while a field sent as null overwrites. The
  // two picture fields were taken out above, so they are not copied raw.
  Object.assign(customer.client, fields);
  // A new picture wins over `delete_file`. A null `avatar` without `delete_file` changes nothing.
  if (avatar) customer.client.avatar = `${origin}/files/${avatar}`;
  else if (delete_file) customer.client.avatar = null;
  return { client: customer.client };
}

function sendContactCode(
  { type, contact }: { type: ContactType; contact: string },
  { customer, state }: Call,
) {
  // A phone must be "+7" and exactly ten digits, so one typed with 8 or with spaces is refused. An
  // e-mail needs text, "@", and a dot with text on both sides.
  const isWrong = type === 'phone' ? !/^\+7\d{10}$/.test(contact) : !/^\S+@\S+\.\S+$/.test(contact);
  if (isWrong) refuseField('contact', 'Проверьте контакт');
  // The search covers customers of the same kind and does not leave out the caller, whose existing
  // contacts count as taken as well.
  if (findCustomer(state, customer.kind, contact)) refuseField('contact', 'Контакт уже занят');
}

const setMain = ({ contact_id }: { contact_id: Id }, { customer }: Call) => {
  const contact = contactOf(customer, contact_id);
  // The type comes from the contact itself, so choosing a phone leaves the main e-mail as it was.
  customer.mainContacts[contact.type] = contact.id;
};

const leave = (_: unknown, { customer, state }: Call) => {
  // Compares by identity and puts a new array into `state`, so the list has to be read through
  // `state` each time, not kept in a variable.
  state.customers = state.customers.filter((other) => other !== customer);
};

export const profileOperations = {
  getMainMobileData: (_, { customer }) => {
    // The named fields are pulled out just to keep them out of the rest object `client`, which is
    // what gets sent. Of the modals, those tied to an account are left out.
    const { contacts, accounts, document, birthday, snils, socials, files, ...client } =
      customer.client;
    return {
      client,
      notifications: customer.notifications,
      modal: customer.modals.filter(({ account_id }) => !account_id),
    };
  },
  profile: fullProfile,
  profileEntity: fullProfile,
  saveProfile: changeProfile,
  saveEntityProfile: changeProfile,
  // The uploaded `uri` itself serves as the file id, which `changeProfile` later builds the
  // picture's address from.
  uploadAvatar: ({ uri }) => ({ file: { id: uri } }),
  removeAvatar: ({ files }, { state }) => {
    // Ids may come as numbers, and the files are keyed by strings.
    for (const id of files) state.files.delete(String(id));
  },
  deleteCurrentAccount: leave,
  deleteCurrentEntityAccount: leave,
  changePassword: ({ old_password, new_password, new_password_confirmation }, { customer }) => {
    // The old password is checked first, so its error is the one reported when both checks would
    // fail.
    if (old_password !== customer.password) refuseField('old_password', 'Неверный пароль');
    if (new_password !== new_password_confirmation) {
      refuseField('new_password_confirmation', 'Пароли не совпадают');
    }
    customer.password = new_password;
  },

  loadContacts: (_, { customer }) => ({
    contacts: byId(customer.contacts.map(contactRecord)),
  }),
  addContact: sendContactCode,
  refreshContactCode: sendContactCode,
  verifyContact: ({ type, contact, code }, { customer }) => {
    checkCode('code', code);
    // The new contact does not become the main one; that takes a separate call to `setMain`.
    const added = { id: newId(), type, value: contact };
    customer.contacts.push(added);
    return { contact: contactRecord(added) };
  },
  setMainContact: setMain,
  setEntityMainContact: setMain,
  socialConnectWithAccessToken: ({ social }, { customer }) => {
    customer.client.socials = { ...customer.client.socials, [social]: true };
  },
  socialDisconnect: ({ social }, { customer }) => {
    // The link is set to false, not removed; sign-in through a social network looks for a true
    // value, so this is enough to stop it.
    customer.client.socials = { ...customer.client.socials, [social]: false };
  },
} satisfies Partial<Operations>;
