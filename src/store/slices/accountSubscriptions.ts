import { createReducer } from '#/store/factories';

export type AccountSubscriptionsState = Record<string, never>;

export const accountSubscriptions = createReducer<AccountSubscriptionsState>({}, {});
