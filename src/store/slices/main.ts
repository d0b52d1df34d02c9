/*
 * Keeps the customer's kind beside the promotions, partner offers, notifications and modals, and
 * loads the two promotion lists by branch code. Each fetch hands its answer to `setMain` through
 * `done`, inside `quietly`. Notifications and modals are not requested here: `fetchMainData` of
 * the profile slice puts them in with the exported `setMain`.
 */
import { type ClientType, EClientTypes } from '#/core/api/AppConfig';
import { KvApi } from '#/core/api/KvApi';
import type { InfoModalItem, Notifications, PartnerOffer, Promotion } from '#/core/api/records';
import { createSlice } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';

export interface MainState {
  /** Changed together with the two marks that follow from it. */
  clientType: ClientType;
  isIndividual: boolean;
  isEntity: boolean;
  promotions: Promotion[];
  partnersPromotions: PartnerOffer[];
  notifications: Notifications;
  /** The information modals of the home screen. */
  modal: InfoModalItem[];
}

/**
 * Derives both marks from the type, so that they cannot disagree: ENTITY gives `isIndividual`
 * false and `isEntity` true. Change the type by `setClientType`; a bare `setMain({ clientType })`
 * would leave the old marks standing.
 */
export const kindOf = (clientType: ClientType) => ({
  clientType,
  isIndividual: clientType === EClientTypes.INDIVIDUAL,
  isEntity: clientType === EClientTypes.ENTITY,
});

const slice = createSlice(
  'MAIN',
  {
    ...kindOf(EClientTypes.INDIVIDUAL),
    promotions: [],
    partnersPromotions: [],
    notifications: { new: [], archive: [], push: [] },
    modal: [],
  } as MainState,
  {
    setClientType: (_, clientType: ClientType) => kindOf(clientType),
    // The new ones go in front: new [3] and archive [2, 1] become new [] and archive [3, 2, 1].
    // The spread carries `push` over, which would otherwise be lost with the replaced object.
    archiveNotifications: ({ notifications }) => ({
      notifications: {
        ...notifications,
        new: [],
        archive: [...notifications.new, ...notifications.archive],
      },
    }),
  },
);

export const { reducer: main, set: setMain } = slice;
export const { setClientType, archiveNotifications } = slice.actions;

/** The server sends its modals for the site along. */
export const modalsForApp = (modals: InfoModalItem[]) =>
  modals.filter(({ options }) => options?.mobile === '1');

/** A failure leaves the former promotions on the screen. */
export const fetchPromotions =
  (branch_code: string): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        call: () => KvApi.getPromotionsList({ branch_code }),
        done: ({ promotions }) => setMain({ promotions }),
      }),
    );

export const fetchPartnersPromotions =
  (branch_code: string): Operation<Promise<unknown>> =>
  (dispatch) =>
    quietly(
      request(dispatch, {
        call: () => KvApi.getPartnersPromotionsList({ branch_code }),
        done: ({ offers }) => setMain({ partnersPromotions: offers }),
      }),
    );

/** Tells the server; for the customer they stay new until `archiveNotifications`. */
export const markNotificationsAsViewed = (): Operation<Promise<unknown>> => (dispatch) =>
  quietly(request(dispatch, { call: KvApi.markNotificationsViewed }));
