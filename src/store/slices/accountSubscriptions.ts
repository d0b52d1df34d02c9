/*
 * Keeps the subscriptions of the signed-in customer, which are personal accounts and mail contacts
 * for a household and contracts for an organisation, and saves changes to them. An operation calls
 * the server through `request` and passes a `done` callback, whose action writes the new value
 * into the slice, so screens needn't load the lists again. Reducers look entries up by id and
 * change nothing that doesn't match, so a change to an account or contract shows only once the
 * subscriptions have been loaded. Some operations also update the account lists or the balance
 * slice, which keep related data.
 */
import { type Id, type ParamsOf, sameId } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import type {
  AccountSubscription,
  AutoPaymentCard,
  AutopaymentParams,
  ClientContact,
  EntitySubscription,
  IndividualSubscriptions,
  ReceiptDelivery,
} from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { accountFetchObjects, updateAccount } from './account';
import { accountBalanceEmailSetSuccess } from './accountBalance';

/** How receipts and notices arrive and what is paid automatically. */
interface AccountSubscriptionsState {
  subscriptionIsLoaded: boolean;
  /** The personal accounts of a household. */
  accounts: AccountSubscription[];
  /** Who receives the household's mail. */
  contacts: Partial<IndividualSubscriptions['contacts']>;
  /** Organisations with their contracts. */
  organizations: EntitySubscription[];
  /** The cards that pay automatically, by account. */
  autoPaymentCards: Record<string, AutoPaymentCard>;
}

const initial: AccountSubscriptionsState = {
  subscriptionIsLoaded: false,
  accounts: [],
  contacts: {},
  organizations: [],
  autoPaymentCards: {},
};

const slice = createSlice('ACCOUNT_SUBSCRIPTION', initial, {
  eraseSubscriptions: initial,
  // The id only finds the account and is left out of the merge. The merge is shallow: a nested
  // object such as `notification_settings` is replaced whole, so callers have to pass it complete.
  accountChanged: ({ accounts }, { id, ...change }: { id: Id } & Partial<AccountSubscription>) => ({
    accounts: accounts.map((item) => (sameId(item.id, id) ? { ...item, ...change } : item)),
  }),
  cardLoaded: ({ autoPaymentCards }, loaded: AccountSubscriptionsState['autoPaymentCards']) => ({
    autoPaymentCards: { ...autoPaymentCards, ...loaded },
  }),
  // The `contact` text is stored as `value` under its type, so choosing a phone leaves the e-mail
  // entry as it was.
  contactChanged: ({ contacts }, { id, type, contact }: ClientContact) => ({
    contacts: { ...contacts, [type]: { id, value: contact } },
  }),
  noticePhoneChanged: (
    { organizations },
    { organization_id, contact_id }: { organization_id: Id; contact_id: Id },
  ) => ({
    organizations: organizations.map((item) =>
      sameId(item.organization_id, organization_id)
        ? { ...item, selected_contact: { id: contact_id } }
        : item,
    ),
  }),
  // The action names a contract but not its organisation, so all organisations are searched. Terms
  // that the change leaves out stay: `{ is_connected: false }` on a contract with the amount 500
  // keeps the 500.
  autopaymentChanged: (
    { organizations },
    { account_id, ...change }: { account_id: Id } & AutopaymentParams,
  ) => ({
    organizations: organizations.map((organization) => ({
      ...organization,
      accounts: organization.accounts.map((item) =>
        sameId(item.account_id, account_id)
          ? { ...item, autopayment_params: { ...item.autopayment_params, ...change } }
          : item,
      ),
    })),
  }),
});

export const accountSubscriptions = slice.reducer;
export const { eraseSubscriptions } = slice.actions;
/**
 * Not exported, so other modules change these entries through the operations below.
 */
const { accountChanged, cardLoaded, contactChanged, noticePhoneChanged, autopaymentChanged } =
  slice.actions;

/**
 * The two client kinds have different requests and fill different lists. `subscriptionIsLoaded` is
 * set in the same step as the lists, so no screen sees it true before they are there.
 */
export const fetchSubscriptions = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  getState().main.isEntity
    ? request(dispatch, {
        call: KvApi.fetchEntitySubscriptions,
        done: ({ entity_subscriptions }) =>
          slice.set({ organizations: entity_subscriptions, subscriptionIsLoaded: true }),
      })
    : request(dispatch, {
        call: KvApi.fetchSubscriptions,
        done: ({ accounts, contacts }) =>
          slice.set({ accounts, contacts, subscriptionIsLoaded: true }),
      });

export const setAutoPaymentCardInfo =
  (id: Id): Operation<Promise<unknown>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.getAutoPaymentCardInfo({ account_id: id }),
      done: (card) => cardLoaded({ [id]: card }),
    });

export const changeAutoPaymentDay =
  (id: Id, auto_payment_day: number): Operation<Promise<void>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.saveSubscription({ account_id: id, auto_payment_day }),
      done: () => accountChanged({ id, auto_payment_day }),
    });

type Notices = NonNullable<AccountSubscription['notification_settings']>;

/** Where notices about the automatic payment go. */
export const changeAutoPaymentNotices =
  (
    { id, notification_settings }: AccountSubscription,
    change: Pick<Notices, 'auto_payment_type' | 'auto_payment_email' | 'auto_payment_phone'>,
  ): Operation<Promise<void>> =>
  (dispatch) => {
    // The request names the type `auto_payment_notify`, while the state keeps it as
    // `auto_payment_type`; the addresses have the same names in both.
    const { auto_payment_type, ...addresses } = change;
    return request(dispatch, {
      call: () =>
        KvApi.saveSubscription({
          account_id: id,
          auto_payment_notify: auto_payment_type,
          ...addresses,
        }),
      // Builds on the settings of the account that the caller passed, not on those in the store,
      // so an outdated account would bring its old values back.
      done: () =>
        accountChanged({ id, notification_settings: { ...notification_settings, ...change } }),
    });
  };

/** How the receipts of accounts arrive; letters without an address of their own go to the common one. */
export const changeDeliveryMethodOfReceipt =
  (ids: Id[], delivery_type: ReceiptDelivery, email?: string): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    try {
      // The accounts are saved one after another. If the second of three fails, the first stays
      // changed, the third isn't tried, and the lists are still reloaded before the error reaches
      // the caller.
      for (const id of ids) {
        await request(dispatch, {
          call: () =>
            KvApi.changeDeliveryMethodOfReceipt({ account_id: String(id), delivery_type, email }),
          // The common address is read when the answer has come, so a contact changed in the
          // meantime counts. Without either address the field becomes undefined.
          done: () =>
            accountChanged({
              id,
              receipt_delivery_type: delivery_type,
              receipt_delivery_address:
                email ?? getState().accountSubscriptions.contacts.email?.value,
            }),
        });
      }
    } finally {
      // The lists of accounts say who has an electronic receipt.
      quietly(dispatch(accountFetchObjects(true)));
    }
  };

/** Chooses the e-mail or phone that receives the household's mail. */
export const setContactForSubscriptions =
  (contact: ClientContact): Operation<Promise<void>> =>
  async (dispatch) => {
    await request(dispatch, {
      call: () => KvApi.setContactForSubscriptions({ contact_id: contact.id }),
      done: () => contactChanged(contact),
    });
    // Reached only when the server has accepted the contact, because a failed request throws
    // above. A phone doesn't concern the balance slice.
    if (contact.type === 'email') dispatch(accountBalanceEmailSetSuccess());
  };

/** Chooses the phone that receives an organisation's notices. */
export const changeEntitySubscription =
  (
    { organization_id, subscriptions_type }: EntitySubscription,
    contact_id: Id,
  ): Operation<Promise<void>> =>
  (dispatch) =>
    request(dispatch, {
      call: () =>
        KvApi.updateEntitySubscription({ organization_id, subscriptions_type, contact_id }),
      done: () => noticePhoneChanged({ organization_id, contact_id }),
    });

/** Records what the server has confirmed, for an account or a contract with its terms. */
export const turnAutoPayment =
  (id: Id, isOn: boolean, terms?: Pick<AutopaymentParams, 'type' | 'amount'>): Operation =>
  (dispatch) => {
    // The caller needn't say whether the id is an account or a contract: the reducer for the other
    // kind finds no match and changes nothing. The last dispatch keeps the separate account lists
    // in step.
    dispatch(accountChanged({ id, auto_payment_enabled: isOn }));
    dispatch(autopaymentChanged({ account_id: id, is_connected: isOn, ...terms }));
    dispatch(updateAccount({ id, auto_payment_enabled: isOn }));
  };

export const removeAutopayment =
  (account_id: Id): Operation<Promise<void>> =>
  async (dispatch) => {
    // The server has to agree first. A refusal throws here, and the payment stays marked as on.
    await request(dispatch, { call: () => KvApi.disconnectAutoPayment({ account_id }) });
    dispatch(turnAutoPayment(account_id, false));
  };

/** Changes the terms of a contract's automatic payment. */
export const updateAutopayment =
  (params: ParamsOf<typeof endpoints.updateAutoPaymentEntity>): Operation<Promise<void>> =>
  (dispatch) =>
    request(dispatch, {
      call: () => KvApi.updateAutoPaymentEntity(params),
      // `is_connected` is left out, so changing the terms neither starts nor ends the payment in
      // the state.
      done: () =>
        autopaymentChanged({
          account_id: params.account_id,
          type: params.type,
          amount: params.amount,
        }),
    });
