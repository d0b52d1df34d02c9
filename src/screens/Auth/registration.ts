/*
 * Builds the registration request for a household or an organisation and runs it as a store
 * operation. The same form is sent twice, without and with a code, and the second answer is turned
 * into a token and an account to remember.
 */
import { EventsService } from '#/core/analytics';
import { KvApi } from '#/core/api/KvApi';
import type { UserToken } from '#/core/api/records';
import { applyMask, PHONE_PATTERN } from '#/core/masks';
import { request } from '#/store/request';
import { type SavedUserAccount, tokenOf } from '#/store/slices/user';
import type { Operation } from '#/store/types';
import { kinds } from './kinds';

export const emptyRegistration = {
  account_number: '',
  surname: '',
  name: '',
  patronymic: '',
  branch_code: '',
  organization_name: '',
  phone: '',
  email: '',
  password: '',
  password_confirmation: '',
  /** Receipts come by e-mail in place of paper. */
  subscription: false,
  consent: false,
};

export type Registration = typeof emptyRegistration;

/**
 * The phone goes both as typed and masked. Without a code the sms_code key is left out altogether.
 */
const registerHousehold = (form: Registration, loginType: string, sms_code?: string) =>
  KvApi.register({
    ...form,
    phoneFormatted: applyMask(PHONE_PATTERN, form.phone),
    client_type: 'individual',
    login_type: { value: loginType },
    ...(sms_code && { sms_code }),
  });

/**
 * The account number and the subscription are taken out of what is sent. An empty patronymic is
 * declared as absent, and the code travels as email_code, null on the first pass.
 */
const registerOrganisation = (
  { account_number, subscription, ...form }: Registration,
  email_code: string | null = null,
) => KvApi.registerEntity({ ...form, no_patronymic: !form.patronymic, sms_code: '', email_code });

interface Registered {
  token: UserToken;
  account: SavedUserAccount;
}

/**
 * Sends the form: first without a code, which makes the server examine it and send one, then with
 * it. Only then is the customer registered; resolves with the new sign-in.
 */
export const register =
  (form: Registration, code?: string): Operation<Promise<Registered | undefined>> =>
  async (dispatch, getState) => {
    const { clientType, isEntity } = getState().main;
    const { loginType } = kinds[clientType];
    // Matters for households only: a current sign-in by contact changes the login_type that is
    // sent, not the type in the returned account.
    const isKnownByContact = getState().user.currentAccount?.type === 'contact';

    EventsService.setStartEvent('register', { actionId: 'Reg' });
    // The first pass reports just a failure; success is an event only once a code was sent.
    const answer = await request(dispatch, {
      ...(code ? { event: 'register' } : { failedEvent: 'register' }),
      call: () =>
        isEntity
          ? registerOrganisation(form, code)
          : registerHousehold(form, isKnownByContact ? 'contact' : loginType, code),
    });
    // Undefined tells the caller that a code is now needed.
    if (!code) return undefined;
    return {
      token: tokenOf(answer.user),
      account: {
        type: loginType,
        login: isEntity ? (answer.login ?? '') : form.account_number,
        password: form.password,
        branch: form.branch_code,
        clientType,
      },
    };
  };
