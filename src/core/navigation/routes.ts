import type { Id } from '#/core/api/endpoint';

/**
 * Every route of the application with the parameters of its screen. Parameters are ids and small
 * plain records: no functions, passwords or documents.
 */
export interface RouteParams {
  Init: undefined;
  Update: undefined;
  App: undefined;
  Auth: undefined;
  Error: {
    title?: string;
    message?: string;
    error?: string;
    disableSwap?: boolean;
    isTechwork?: boolean;
  };

  AccountList: undefined;
  AccountDetail: { accountId: Id };
  MetersList: undefined;
  PaymentScreen: undefined;
  MoreMenu: undefined;
}

export type RouteName = keyof RouteParams;

/** Which stack holds which routes. A route may stand in several: the focused tab is tried first. */
export const stacks = {
  Auth: [],
  Accounts: ['AccountList', 'AccountDetail'],
  Meters: ['MetersList'],
  Payment: ['PaymentScreen'],
  Help: [],
  More: ['MoreMenu'],
} as const satisfies Record<string, readonly RouteName[]>;

export type StackName = keyof typeof stacks;
export type TabName = Exclude<StackName, 'Auth'>;
