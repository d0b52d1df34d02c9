/*
 * Puts the total of a month above the services that make it up, for whatever kind of service the
 * caller has. The caller's `amountOf` picks the figure from a service, and the same function
 * filters the services and feeds the ring and rows.
 */
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import type { Named } from '#/core/api/records';
import { toKopecks } from '#/core/money';
import { AmountHeadline } from './BalanceParts';
import { ServiceShares } from './ServiceShares';

interface Props<Service extends Named> {
  amount: number | undefined;
  month: string;
  year: number | string;
  services: Service[];
  amountOf: (service: Service) => number | undefined;
}

/** The page that tells which services an amount to pay consists of. */
export function DebtStructure<Service extends Named>({
  amount,
  month,
  year,
  services,
  amountOf,
}: Props<Service>) {
  // Compared in kopecks; a service that is settled or overpaid is left out, and if none remains a
  // message takes its place.
  const owed = services.filter((service) => toKopecks(amountOf(service)) > 0);
  return (
    <Page>
      <AmountHeadline debt={toKopecks(amount)} caption={`Структура долга за ${month}, ${year}`} />
      <ServiceShares services={owed} amountOf={amountOf} />
      {!owed.length && <Message text="У вас нет услуг с задолженностью" />}
    </Page>
  );
}
