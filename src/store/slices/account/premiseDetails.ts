import type { ParamsOf } from '#/core/api/endpoint';
import type { endpoints } from '#/core/api/endpoints';
import { KvApi } from '#/core/api/KvApi';
import { entryMarks } from '#/store/factories';
import { quietly, request } from '#/store/request';
import type { Operation } from '#/store/types';
import { changePremiseDetails } from './index';

/** Loads what is known of a premise, once. Never rejects: its entry tells of a failure. */
export const accountPremiseInfo =
  (
    premise: Pick<
      ParamsOf<typeof endpoints.getEntityPremiseWithoutMeters>,
      'organization_id' | 'account_id' | 'premise_id'
    >,
  ): Operation<Promise<unknown>> =>
  async (dispatch, getState) => {
    const id = premise.premise_id;
    if (getState().account.premiseDetails[id]?.info) return;
    await quietly(
      request(dispatch, {
        marks: entryMarks(changePremiseDetails, id),
        call: () => KvApi.getEntityPremiseWithoutMeters({ ...premise, limit: 12, offset: 0 }),
        done: ({ premise: info }) => changePremiseDetails({ id, info }),
      }),
    );
  };
