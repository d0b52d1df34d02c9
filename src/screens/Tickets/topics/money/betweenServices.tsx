/*
 * Moves overpaid money between the services of one account, as rows that each name a giver, a
 * receiver and a sum. The rows live in the form's `pairs_services`; balances are read from the
 * store whenever they are needed, so limits are worked out anew and not kept. The form narrows the
 * choice of services with `offeredTo` and shows what is left with `leftIn`, while `check` and the
 * form both use `overdrawnIn` to judge the rows together. The text and the summary resolve the
 * same rows through `withServices`.
 */
import { InputPicker } from '#/components/form/InputPicker';
import { type Id, sameId } from '#/core/api/endpoint';
import { REQUIRED } from '#/core/identityRules';
import { moneyInput } from '#/core/money';
import { ask } from '#/platform/dialog';
import { listErrors } from '../../formPart';
import { AddRow } from '../AddRow';
import { identityDocument, type Topic, type TopicContext, type TopicFormProps } from '../topic';
import { OwnersOnly, ServiceSumFields, useServicePicker } from './ServiceSumFields';
import {
  codeOf,
  emptySum,
  kopecksIn,
  type Service,
  type ServiceSum,
  serviceBy,
  servicesOf,
} from './services';

interface Transfer extends ServiceSum {
  /**
   * Null until a service is chosen. The inherited `sum` is the typed text, which `kopecksIn` turns
   * into an amount.
   */
  service_transfer_to: Id | null;
}

interface Transfers {
  pairs_services: Transfer[];
}

/**
 * The same object is the first row, each added row and the fallback in `offeredTo`, so a row has
 * to be replaced with a new object and not changed in place.
 */
const emptyTransfer: Transfer = { ...emptySum, service_transfer_to: null };

const FROM = 'Услуга, с которой переносить';
const TO = 'Услуга, на которую переносить';

/** What a service could still give after these transfers; some of them may bring it money. */
const leftIn = ({ id, available }: Service, transfers: Transfer[]) =>
  transfers.reduce((left, { service_transfer, service_transfer_to, sum }) => {
    // A service with 10000 kopecks that gives 30.00 and gets 5.00 ends at 10000 - 3000 + 500 =
    // 7500.
    if (sameId(service_transfer, id)) return left - kopecksIn(sum);
    return sameId(service_transfer_to, id) ? left + kopecksIn(sum) : left;
  }, available);

/** One at a time: what the customer mends here may change what the others have. */
const overdrawnIn = (transfers: Transfer[], services: Service[]) =>
  services
    .filter(({ id }) => transfers.some(({ service_transfer }) => sameId(service_transfer, id)))
    .filter((service) => leftIn(service, transfers) < 0)
    .sort((one, other) => Number(one.id) - Number(other.id))[0];

/** Money goes between two services once, and in one direction. */
export function offeredTo(transfers: Transfer[], index: number, services: Service[]) {
  // The row itself is left out, or its own pair would count as taken and its present choice would
  // drop out of both lists. `toSpliced` makes a copy, so the form's rows stay as they are.
  const others = transfers.toSpliced(index, 1);
  const { service_transfer, service_transfer_to } = transfers[index] ?? emptyTransfer;
  // A pair is taken in either order: once another row moves money from 1 to 2, neither 1 to 2 nor
  // 2 to 1 is free here, while 1 to 3 still is.
  const isFree = (one: Id | null, other: Id | null) =>
    !sameId(one, other) &&
    !others.some(
      ({ service_transfer: from, service_transfer_to: to }) =>
        (sameId(from, one) && sameId(to, other)) || (sameId(from, other) && sameId(to, one)),
    );
  // A giver needs a positive balance of its own; money that another row would bring it does not
  // count here. A receiver may be in debt.
  return {
    from: services.filter(({ id, available }) => available > 0 && isFree(id, service_transfer_to)),
    to: services.filter(({ id }) => isFree(service_transfer, id)),
  };
}

const withServices = ({ pairs_services }: Transfers, context: TopicContext) => {
  const services = servicesOf(context, context.account.id);
  // Gives one result per row even when no service matches, so an index here is still the row's
  // index in the form and an error lands on the right row.
  return pairs_services.map(({ service_transfer, service_transfer_to, sum }) => ({
    from: serviceBy(services, service_transfer),
    to: serviceBy(services, service_transfer_to),
    sum,
  }));
};

/** What was overpaid for one service is put on another one of the same account. */
export const betweenServices: Topic<Transfers> = {
  initial: { pairs_services: [emptyTransfer] },

  open:
    ({ account, object }, changeReason) =>
    async () => {
      // An absent object, account or list counts as no services, which leads to the dialog too.
      const { services_list = [] } =
        object?.accounts.find(({ id }) => sameId(id, account.id)) ?? {};
      if (services_list.length > 1) return;
      await ask({
        title: 'Ошибка',
        text: 'На данном лицевом счете ведется расчет по одной услуге. Перенос между услугами невозможен',
        buttons: ['Ok'],
      });
      changeReason(null);
    },

  Form: TransfersForm,

  check(value, context) {
    // Judged over all rows at once: with 100.00 on a service, rows of 60.00 and 50.00 leave -1000
    // kopecks, and both rows get the error.
    const overdrawn = overdrawnIn(value.pairs_services, servicesOf(context, context.account.id));
    return listErrors(
      'pairs_services',
      withServices(value, context).map(({ from, to, sum }) => ({
        service_transfer: !from && REQUIRED,
        service_transfer_to: !to && REQUIRED,
        sum: kopecksIn(sum)
          ? !!from && from.id === overdrawn?.id && 'Сумма превышает остаток'
          : REQUIRED,
      })),
    );
  },

  textPlace: 'beforeStatus',
  text: (value, context) => [
    '\r\nПары услуг для переноса денежных средств:',
    ...withServices(value, context).map(
      ({ from, to, sum }) =>
        `Перевод с услуги ${codeOf(from)} на услугу ${codeOf(to)} в размере: ${sum} руб.`,
    ),
  ],

  summary: (value, context) =>
    withServices(value, context).map(({ from, to, sum }, index, { length }) => ({
      header: `Перенос денежных средств ${index + 1}/${length}`,
      rows: [
        { title: FROM, value: from?.title },
        { title: TO, value: to?.title },
        { title: 'Сумма перевода', value: sum },
      ],
    })),

  // `required: false` has to follow the spread, or the document's own setting would win.
  slots: () => [{ ...identityDocument, required: false }],
  extraSlot: 'optional',
};

function TransfersForm({ form, context }: TopicFormProps<Transfers>) {
  const { pairs_services: transfers } = form.value;
  const list = form.part('pairs_services');
  const picker = useServicePicker(context.account.id);
  const services = servicesOf(context, context.account.id);
  // Covers all the rows, unlike `left` below, so a sum added in a later row can also stop an
  // earlier one from counting as right.
  const overdrawn = overdrawnIn(transfers, services);
  return (
    <>
      {transfers.map(({ service_transfer, service_transfer_to, sum }, index) => {
        const part = list.part(index);
        const offered = offeredTo(transfers, index, services);
        const from = serviceBy(services, service_transfer);
        // Counts just the rows above this one: after a row that gives 60.00 of 100.00, the next
        // row for that service has 40.00 left. It is undefined while no service matches, which
        // switches off both the hint and the sum error.
        const left = from && leftIn(from, transfers.slice(0, index));
        return (
          <ServiceSumFields
            key={index}
            form={part}
            title={`Перенос ${index + 1}`}
            onDelete={
              transfers.length > 1
                ? () => form.change({ pairs_services: transfers.toSpliced(index, 1) })
                : undefined
            }
            picker={picker}
            services={services}
            offered={offered.from}
            serviceTitle={FROM}
            serviceHint={
              left !== undefined &&
              left !== from?.available &&
              left >= 0 &&
              `Доступно к переносу ${moneyInput(left)} р.`
            }
            sumTitle="Сумма перевода, р."
            sumError={
              left !== undefined &&
              kopecksIn(sum) > left &&
              'Сумма превышает доступный к переносу остаток'
            }
            isSumRight={kopecksIn(sum) > 0 && !sameId(service_transfer, overdrawn?.id)}
          >
            <InputPicker
              {...picker}
              {...part.field('service_transfer_to')}
              title={TO}
              data={offered.to}
              value={serviceBy(services, service_transfer_to)}
              onChange={({ id }) => part.change({ service_transfer_to: id })}
            />
          </ServiceSumFields>
        );
      })}
      <AddRow
        title="Добавить перенос"
        onPress={() => form.change({ pairs_services: [...transfers, emptyTransfer] })}
      />
      <OwnersOnly />
    </>
  );
}
