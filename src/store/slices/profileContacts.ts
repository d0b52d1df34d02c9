import { KvApi } from '#/core/api/KvApi';
import type { ClientContact, ContactType } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { quietly, request, share } from '#/store/request';
import type { Operation } from '#/store/types';
import { changeClient, fetchProfile } from './profile';

interface ProfileContactsState {
  /** The e-mails and phones that the customer has confirmed, the newest last. */
  contacts: ClientContact[];
  profileContactsLoaded: boolean;
  profileContactsLoading: boolean;
  profileContactsLoadingError: boolean;
}

const slice = createSlice(
  'PROFILE_CONTACTS',
  {
    contacts: [],
    profileContactsLoaded: false,
    profileContactsLoading: false,
    profileContactsLoadingError: false,
  } as ProfileContactsState,
  {
    contactAdded: ({ contacts }, contact: ClientContact) => ({ contacts: [...contacts, contact] }),
  },
);

export const profileContacts = slice.reducer;

/** Loads the contacts once; a failed load is tried again by the next call. */
export const loadContacts = (): Operation<Promise<unknown>> => async (dispatch, getState) => {
  if (getState().profileContacts.profileContactsLoaded) return;
  await quietly(
    share('contacts', () =>
      request(dispatch, {
        marks: slice.marks('profileContactsLoading', 'profileContactsLoadingError'),
        call: KvApi.loadContacts,
        done: ({ contacts }) =>
          slice.set({ contacts: Object.values(contacts), profileContactsLoaded: true }),
      }),
    ),
  );
};

/** The contacts and, in the profile, which of them are the main ones. */
export const fetchAuthContactsPageData = (): Operation<Promise<unknown>> => (dispatch) =>
  Promise.all([dispatch(loadContacts()), dispatch(fetchProfile())]);

/** Resolves with the confirmed contact, which looks different from what was typed. */
export const verifyContact =
  (type: ContactType, contact: string, code: string): Operation<Promise<ClientContact>> =>
  async (dispatch) => {
    const confirmed = await request(dispatch, {
      call: () => KvApi.verifyContact({ type, contact, code }),
      done: (content) => slice.actions.contactAdded(content.contact),
    });
    return confirmed.contact;
  };

/** Makes a contact the one to sign in with. */
export const setMainContact =
  ({ id, type, contact }: ClientContact): Operation<Promise<void>> =>
  (dispatch, getState) => {
    const { branch_code, contacts } = getState().profile.client;
    return request(dispatch, {
      call: () =>
        getState().main.isEntity
          ? KvApi.setEntityMainContact({ contact_id: id })
          : KvApi.setMainContact({ contact_id: id, branch_code }),
      done: () => changeClient({ contacts: { ...contacts, [type]: contact } }),
    });
  };
