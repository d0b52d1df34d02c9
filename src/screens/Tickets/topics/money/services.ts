import { type Id, sameId } from '#/core/api/endpoint';
import { fixDecimal } from '#/core/decimals';
import { type Kopecks, moneyInput, parseMoney, sumMoney, toKopecks } from '#/core/money';
import type { TopicContext } from '../topic';

/** A service of an account, and what has been paid for it beyond its price. */
export interface Service {
  id: Id;
  name: string;
  title: string;
  /** Can be moved to where it is needed; below 0 is a debt. */
  available: Kopecks;
  /** What was overpaid by the end of the last month. */
  overpayment: Kopecks;
}

/** Money that is to be moved, with the service it belongs to. */
export interface ServiceSum {
  service_transfer: Id | null;
  sum: string;
}

export const emptySum: ServiceSum = { service_transfer: null, sum: '' };

/** All services of an account, as soon as its balance is known. */
export const servicesOf = ({ store }: Pick<TopicContext, 'store'>, accountId: Id): Service[] =>
  (store.accountBalance.entries[accountId]?.balance?.services ?? []).map(
    ({ id, name, actual_balance, end_balance }) => {
      const available = -toKopecks(actual_balance);
      return {
        id,
        name,
        title: `${name} ${moneyInput(available)} р.`,
        available,
        overpayment: -toKopecks(end_balance),
      };
    },
  );

export const serviceBy = (services: Service[], wanted: Id | null) =>
  services.find(({ id }) => sameId(id, wanted));

/** What a field holds, or will hold once it is left. */
export const kopecksIn = (sum: string): Kopecks => parseMoney(fixDecimal(sum, 2)) ?? 0;

export const totalOf = (rows: ServiceSum[]) => sumMoney(rows.map(({ sum }) => kopecksIn(sum)));

/** How the office is told of a service. */
export const codeOf = (service: Service | undefined) => `"${service?.name}"(${service?.id})`;

/** The rows that have a sum, with their services. */
export const withSums = (rows: ServiceSum[], services: Service[]) =>
  rows
    .filter(({ sum }) => sum)
    .map(({ service_transfer, sum }) => ({ service: serviceBy(services, service_transfer), sum }));
