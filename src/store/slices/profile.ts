import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type {
  ClientProfile,
  GreenEnergy,
  PersonalDataTicket,
  SocialNetwork,
} from '#/core/api/records';
import { device } from '#/platform/device';
import type { UploadFile } from '#/platform/uploadFile';
import { createSlice } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { updateShowNPS } from './app';
import { modalsForApp, setMain } from './main';

interface Client extends ClientProfile {
  /** Only the short record of the main data has arrived so far. */
  isPartial: boolean;
}

interface ProfileState {
  client: Client;
  /** The change of personal data that the company still examines. */
  ticket: PersonalDataTicket | null;
  profileLoading: boolean;
  profileLoadingError: boolean;
  /** A picture that was uploaded and not yet saved with the profile. */
  avatarId: Id | null;
  /** What the customer has given for green energy; null until it has been loaded. */
  greenEnergy: GreenEnergy | null;
  /** The answer to the last `toggleShowNps`: the rating sheet may be shown. */
  isShowNps: boolean;
  /** The next card payment takes the saved card. */
  useCard: boolean;
  /** False after the saved card has been deleted, until the next card payment. */
  isShowSavedCards: boolean;
}

/** Two answers describe a customer, in any order; those about another customer start anew. */
const merge = (known: Client, fresh: ClientProfile): Client =>
  sameId(known.id, fresh.id ?? known.id) ? { ...known, ...fresh } : { ...fresh, isPartial: true };

const slice = createSlice(
  'PROFILE',
  {
    client: { surname: '', name: '', isPartial: true },
    ticket: null,
    profileLoading: false,
    profileLoadingError: false,
    avatarId: null,
    greenEnergy: null,
    isShowNps: false,
    useCard: false,
    isShowSavedCards: true,
  } as ProfileState,
  {
    mainDataLoaded: ({ client }, fresh: ClientProfile) => ({ client: merge(client, fresh) }),
    profileLoaded: (
      { client },
      loaded: { client: ClientProfile; ticket?: PersonalDataTicket },
    ) => ({
      client: { ...merge(client, loaded.client), isPartial: false },
      ticket: loaded.ticket ?? null,
    }),
    changeClient: ({ client }, changes: Partial<ClientProfile>) => ({
      client: { ...client, ...changes },
    }),
  },
);

export const { reducer: profile, set: setProfile } = slice;
export const { changeClient } = slice.actions;

/** What the home screen shows of the customer, with notifications and information modals. */
export const fetchMainData = (): Operation<Promise<void>> => async (dispatch) => {
  const { notifications, modal } = await request(dispatch, {
    call: KvApi.getMainMobileData,
    done: ({ client }) => slice.actions.mainDataLoaded(client),
  });
  dispatch(setMain({ notifications, modal: modalsForApp(modal) }));
};

/** Never rejects: the slice tells of a failure. */
export const fetchProfile = (): Operation<Promise<unknown>> => (dispatch, getState) =>
  quietly(
    request(dispatch, {
      marks: slice.marks('profileLoading', 'profileLoadingError'),
      event: 'target_action_profile',
      call: getState().main.isEntity ? KvApi.profileEntity : KvApi.profile,
      done: slice.actions.profileLoaded,
    }),
  );

export interface ProfileForm
  extends Pick<
    ClientProfile,
    'surname' | 'name' | 'patronymic' | 'branch_code' | 'sex' | 'timezone'
  > {
  /** What the customer sees, and the id under which a new picture was uploaded. */
  avatar: { uri: string | null; id: Id | null };
}

/** Uploads a picture for the next `saveProfile`, in place of one uploaded before. */
export const uploadAvatar =
  (picture: UploadFile, onProgress?: (fraction: number) => void): Operation<Promise<Id>> =>
  async (dispatch, getState) => {
    const { file } = await request(dispatch, {
      call: () => KvApi.uploadAvatar(picture, { onProgress }),
    });
    const { avatarId: former } = getState().profile;
    if (former) KvApi.removeAvatar({ files: [former] }).catch(() => {});
    dispatch(setProfile({ avatarId: file.id }));
    return file.id;
  };

/** A household changes its personal data by an appeal; only the rest is saved here. */
export const saveProfile =
  ({ avatar, sex, timezone, ...person }: ProfileForm): Operation<Promise<void>> =>
  async (dispatch, getState) => {
    const { isEntity } = getState().main;
    const picture = { avatar: avatar.id, delete_file: avatar.uri ? 0 : 1 } as const;
    const saved = isEntity ? { ...person, timezone } : { sex, timezone };
    await request(dispatch, {
      call: () =>
        isEntity
          ? KvApi.saveEntityProfile({
              ...person,
              timezone,
              ...picture,
              no_patronymic: !person.patronymic,
            })
          : KvApi.saveProfile({ sex, timezone, ...picture }),
      done: (content) => changeClient({ ...content?.client, ...saved, avatar: avatar.uri }),
    });
    dispatch(setProfile({ avatarId: null }));
  };

/** Links a social sign-in with the token or code that the network gave; without one unlinks it. */
export const toggleSocialAuth =
  (social: SocialNetwork, code?: string): Operation<Promise<void>> =>
  (dispatch, getState) =>
    request(dispatch, {
      call: () =>
        code
          ? KvApi.socialConnectWithAccessToken({ social, code, os: device.os })
          : KvApi.socialDisconnect({ social }),
      done: () =>
        changeClient({
          socials: { ...getState().profile.client.socials, [social]: Boolean(code) },
        }),
    });

export const getGreenEnergyList = (): Operation<Promise<unknown>> => (dispatch) =>
  request(dispatch, {
    call: () => KvApi.getGreenEnergyList(),
    done: (greenEnergy) => setProfile({ greenEnergy }),
  });

export const deleteCard = (): Operation<Promise<void>> => (dispatch) =>
  request(dispatch, {
    call: KvApi.deleteCard,
    done: () => setProfile({ useCard: false, isShowSavedCards: false }),
  });

type NpsOccasion = 'send_meters' | 'payment' | 'add_account' | 'subscription_detail';

/**
 * Asks whether the rating sheet may be shown now and counts its showings, for each occasion or for
 * all together as the server wants it. A failure only means that nothing is shown.
 */
export const toggleShowNps =
  (occasion: NpsOccasion): Operation<Promise<boolean>> =>
  async (dispatch, getState) => {
    const ask = async () => {
      const { content } = await KvApi.getTypeShowNPS();
      const prefix = content.show_all ? `${occasion}--` : '';
      const dateMark = `${prefix}last_show_date`;
      const countMark = `${prefix}nps_show_count`;

      const { [dateMark]: last_show_date, [countMark]: nps_show_count = 0 } =
        getState().app.showNPS ?? {};
      if (last_show_date) {
        const answer = await KvApi.getStatusDateNPS({ last_show_date, nps_show_count });
        if (!answer.content.show) return false;
      }
      dispatch(updateShowNPS({ [dateMark]: Date.now(), [countMark]: nps_show_count + 1 }));
      return true;
    };
    const isShowNps = await ask().catch(() => false);
    dispatch(setProfile({ isShowNps }));
    return isShowNps;
  };
