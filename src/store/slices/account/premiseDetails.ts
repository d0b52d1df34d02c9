/*
 * Loads the details of a premise and its meters with their last data, each into its own entry of
 * the account slice. Both operations look under premiseKey first and send a request only when the
 * result isn't there yet.
 */
import type { ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import { entryMarks } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { changePremiseDetails, changePremiseMetersInfo } from './index';
import { premiseKey } from './meters';

/** Both loads are done once for a premise and never reject: their entries tell of a failure. */

type Premise = Pick<
  ParamsOf<typeof endpoints.getEntityPremiseWithoutMeters>,
  'organization_id' | 'account_id' | 'premise_id'
>;

const FIRST_PAGE = { limit: 12, offset: 0 };

export const accountPremiseInfo =
  (premise: Premise): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    // Account 5 and premise 9 give '5 9', so a premise shared by two contracts is loaded for each.
    const id = premiseKey(premise);
    // Looks for the info and not just the entry, so a load that failed is tried again on the next
    // call.
    if (getState().account.premiseDetails[id]?.info) return;
    await quietly(
      request(dispatch, {
        marks: entryMarks(changePremiseDetails, id),
        call: () => KvApi.getEntityPremiseWithoutMeters({ ...premise, ...FIRST_PAGE }),
        done: ({ premise: info }) => changePremiseDetails({ id, info }),
      }),
    );
  };

export const accountPremiseMetersInfo =
  (premise: Premise): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const id = premiseKey(premise);
    // An empty record counts as loaded too, so a premise without meters isn't asked for again.
    if (getState().account.premiseMetersInfo[id]?.meters) return;
    await quietly(
      request(dispatch, {
        marks: entryMarks(changePremiseMetersInfo, id),
        call: () => KvApi.getEntityMetersWithLastData({ ...premise, ...FIRST_PAGE }),
        done: ({ meters }) => changePremiseMetersInfo({ id, meters }),
      }),
    );
  };
