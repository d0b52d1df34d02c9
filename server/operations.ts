import { type Id, type ParamsOf, type ReplyOf, sameId } from '../src/core/api/endpoint';
import type { endpoints } from '../src/core/api/endpoints';
import { VALIDATION_ERROR } from '../src/core/api/Response';
import type { Sessions } from './sessions';
import { accountsOf, type Customer, type State } from './state';

type Endpoints = typeof endpoints;
export type OperationName = keyof Endpoints;

export interface Call {
  state: State;
  sessions: Sessions;
  authorization?: string;
  /** The signed-in customer; reading it without a valid token ends the call with status 401. */
  readonly customer: Customer;
  /** Address under which the application reaches this server. */
  origin: string;
}

/** What answers the endpoint table: a missing operation or field is a type error. */
export type Operations = {
  [Name in OperationName]: (
    params: ParamsOf<Endpoints[Name]>,
    call: Call,
  ) => ReplyOf<Endpoints[Name]>;
};

export interface RefusalContent {
  code: string;
  message: string;
  data?: unknown;
}

/** Thrown by an operation that doesn't do what it was asked for. */
export class Refusal extends Error {
  constructor(readonly content: RefusalContent) {
    super(content.message);
  }
}

export class Unauthorized extends Error {}

export const refuse = (code: string, message: string, data?: unknown): never => {
  throw new Refusal({ code, message, data });
};

export const refuseField = (field: string, message: string): never =>
  refuse(VALIDATION_ERROR, message, { [field]: [message] });

export const accountOf = (customer: Customer, id: Id) =>
  accountsOf(customer).find((account) => sameId(account.id, id)) ??
  refuse('account_not_found', 'Лицевой счет не найден');

export const placeOf = (customer: Customer, id: Id) =>
  customer.places.find((place) => sameId(place.id, id)) ??
  refuse('organization_not_found', 'Организация не найдена');

export const byId = <Item extends { id: Id }>(items: Item[]) =>
  Object.fromEntries(items.map((item) => [String(item.id), item]));

export const page = <Item>(items: Item[], { limit = 100, offset = 0 }) =>
  items.slice(offset, offset + limit);
