/*
 * Answers reads and writes of receipt, auto-payment and notice settings. Handlers take the request
 * first and the customer from the context, find the account or place with a shared lookup, and
 * change the stored record in place, so a later fetch sees the change. Individual settings live on
 * each account's subscription, while those of an organization live on its place. Contacts chosen
 * for the whole customer fill in what an account leaves unset.
 */
import type { Id } from '../../src/core/api/endpoint';
import { accountOf, type Operations, placeOf } from '../operations';
import type { Customer } from '../state';
import { contactOf, contactRecord } from './profile';

/**
 * Without an id it gives a pair of empty strings, so callers can read value without a check.
 */
const contactFor = (customer: Customer, contactId?: Id) => {
  if (!contactId) return { id: '', value: '' };
  const { id, contact } = contactRecord(contactOf(customer, contactId));
  return { id, value: contact };
};

export const subscriptionOperations = {
  fetchSubscriptions: (_, { customer }) => {
    const email = contactFor(customer, customer.subscriptionContacts.email);
    const phone = contactFor(customer, customer.subscriptionContacts.phone);
    // The subscription is spread after the computed fields and wins where names clash;
    // notification_settings comes last to keep the fallbacks. These apply to null or undefined
    // only, so a stored empty string stays.
    const accounts = customer.places.flatMap(({ address, accounts }) =>
      accounts.map(({ subscription, ...account }) => ({
        id: account.id,
        number: account.number,
        short_number: account.number.slice(-4),
        address,
        main_is_used: false,
        auto_payment_enabled: !!account.autopayment,
        ...subscription,
        notification_settings: {
          ...subscription.notification_settings,
          auto_payment_email: subscription.notification_settings.auto_payment_email ?? email.value,
          auto_payment_phone: subscription.notification_settings.auto_payment_phone ?? phone.value,
        },
      })),
    );
    return { accounts, contacts: { email, phone } };
  },
  // A field missing from the request, or null, keeps its old value, while false and 0 are saved.
  saveSubscription: ({ account_id, ...changes }, { customer }) => {
    const { subscription } = accountOf(customer, account_id);
    const settings = subscription.notification_settings;
    subscription.auto_payment_day = changes.auto_payment_day ?? subscription.auto_payment_day;
    settings.auto_payment_type = changes.auto_payment_notify ?? settings.auto_payment_type;
    settings.auto_payment_email = changes.auto_payment_email ?? settings.auto_payment_email;
    settings.auto_payment_phone = changes.auto_payment_phone ?? settings.auto_payment_phone;
  },
  // Stores the address itself rather than a contact id, so choosing another subscription contact
  // later does not redirect these receipts.
  changeDeliveryMethodOfReceipt: ({ account_id, delivery_type, email }, { customer }) => {
    const { subscription } = accountOf(customer, account_id);
    subscription.receipt_delivery_type = delivery_type;
    subscription.receipt_delivery_address =
      email ?? contactFor(customer, customer.subscriptionContacts.email).value;
  },
  // The contact's own type picks the slot, so the request cannot put a phone in the email slot.
  setContactForSubscriptions: ({ contact_id }, { customer }) => {
    const contact = contactOf(customer, contact_id);
    customer.subscriptionContacts[contact.type] = contact.id;
  },

  // The place id doubles as organization_id. Places without an organization return an empty array,
  // which flatMap drops.
  fetchEntitySubscriptions: (_, { customer }) => ({
    entity_subscriptions: customer.places.flatMap(({ id, organization, accounts }) =>
      organization
        ? [
            {
              organization_id: id,
              organization_info: {
                name: organization.name,
                inn: organization.inn,
                kpp: organization.kpp,
                email: organization.email,
              },
              subscriptions_type: organization.notices,
              selected_contact: organization.noticePhone
                ? { id: organization.noticePhone }
                : undefined,
              edoc_accounts_count: accounts.filter(({ edoc }) => edoc).length,
              accounts_count: accounts.length,
              accounts: accounts.map((account) => ({
                account_id: account.id,
                account_number: account.number,
                autopayment_params: {
                  amount: account.autopayment?.amount ?? null,
                  is_connected: !!account.autopayment,
                  type: account.autopayment?.type ?? 'by_debt',
                },
              })),
            },
          ]
        : [],
    ),
  }),
  // A place without an organization is left alone silently. Unlike in saveSubscription, omitting
  // contact_id clears the stored phone.
  updateEntitySubscription: ({ organization_id, subscriptions_type, contact_id }, { customer }) => {
    const { organization } = placeOf(customer, organization_id);
    if (!organization) return;
    organization.notices = subscriptions_type;
    organization.noticePhone = contact_id ?? undefined;
  },
} satisfies Partial<Operations>;
