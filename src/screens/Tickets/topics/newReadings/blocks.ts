import dayjs from 'dayjs';
import { serviceCategory } from '#/components/style/servicePresentation';
import { type Id, sameId } from '#/core/api/endpoint';
import type { MeterDevice } from '#/core/api/records';
import { MONTH_PERIOD_FORMAT, monthNames, parseDate } from '#/core/dates';
import { isMore, parseReading, subtractReadings } from '#/core/readings';
import type { TopicContext } from '../topic';
import { genitiveOf, sourceNamed } from './sources';

/** One meter whose reading is to be put right. */
export interface Block {
  service: string;
  meterId: Id;
  reading: string;
}

export const emptyBlock: Block = { service: '', meterId: '', reading: '' };

interface Kind {
  unit: string;
  /** How far a new reading may lie below the former one without an act of inspection. */
  threshold?: string;
  ofHouse?: string;
}

const kinds: Partial<Record<string, Kind>> = {
  electricity: { unit: 'кВт.ч', threshold: '2000', ofHouse: '10000' },
  heat: { unit: 'Гкал' },
  hot_water: { unit: 'м3', threshold: '35' },
  cold_water: { unit: 'м3', threshold: '60' },
};

const kindOf = ({ service, code }: MeterDevice) =>
  [service?.kind, service?.code, code]
    .map((key) => kinds[serviceCategory(key ?? '')])
    .find((kind) => kind);

const MONTHS_WITHOUT_ACT = 6;

export const metersOf = ({ account, store }: TopicContext) =>
  Object.values(store.account.meterDevices[account.id]?.meters ?? {});

/** The meters that a block may speak of: those of the other blocks are taken. */
const freeMeters = (blocks: Block[], index: number, context: TopicContext) =>
  metersOf(context).filter(
    ({ id }) => !blocks.some((block, other) => other !== index && sameId(block.meterId, id)),
  );

const serviceNames = (meters: MeterDevice[]) => [
  ...new Set(meters.flatMap(({ service }) => service?.name ?? [])),
];

/** What can be chosen in a block. */
export function choicesFor(blocks: Block[], index: number, context: TopicContext) {
  const free = freeMeters(blocks, index, context);
  return {
    services: serviceNames(free),
    metersOf: (service: string) => free.filter((meter) => meter.service?.name === service),
  };
}

/** Another service can be added once all that stand are filled in. */
export const mayAdd = (blocks: Block[], context: TopicContext) =>
  blocks.length < serviceNames(metersOf(context)).length &&
  blocks.every(({ meterId, reading }) => meterId !== '' && reading);

const objectTypeOf = ({ id }: MeterDevice, { store }: TopicContext) => {
  const { meterDevices, meterObjects } = store.settings;
  const place = meterDevices?.find(({ meters }) => meters.some((meter) => sameId(meter.id, id)));
  return meterObjects?.find((object) => sameId(object.id, place?.id))?.object_type;
};

/** The newest reading of a meter that counts; the history begins with the newest. */
const lastReading = ({ number }: MeterDevice, { account, store }: TopicContext) =>
  store.statistics.metersValues[account.id]?.services?.find(
    (item) => item.number === number && !sourceNamed(item.source[0])?.isNoReading,
  );

/** What follows from a block: how the new reading compares with the last one. */
export function compare({ meterId, reading }: Block, context: TopicContext) {
  const meter = metersOf(context).find(({ id }) => sameId(id, meterId));
  if (!meter) return undefined;
  const last = lastReading(meter, context);
  const former = last && parseReading(String(last.data.t1));
  const entered = parseReading(reading);
  const kind = kindOf(meter);
  const threshold =
    objectTypeOf(meter, context) === 'Частный дом' && kind?.ofHouse
      ? kind.ofHouse
      : kind?.threshold;
  const lastDay = last && parseDate(last.date);
  const age = lastDay && dayjs().diff(lastDay, 'month');
  const isKnown = entered !== undefined && former !== undefined;
  return {
    meter,
    last,
    former: former ?? '-',
    formerWithUnit: former ? [former, kind?.unit].filter(Boolean).join(' ') : '-',
    age,
    isHigher: isKnown && isMore(entered, former),
    isMuchLower:
      isKnown && threshold !== undefined && isMore(subtractReadings(former, entered), threshold),
    isOld: age !== undefined && age > MONTHS_WITHOUT_ACT,
    isFromAct: !!sourceNamed(last?.source[0])?.needsAct,
  };
}

type Comparison = NonNullable<ReturnType<typeof compare>>;

export const comparisonsOf = (blocks: Block[], context: TopicContext) =>
  blocks.flatMap((block) => {
    const comparison = compare(block, context);
    return comparison ? [{ ...comparison, reading: block.reading }] : [];
  });

/** A higher reading doesn't get as far as to the documents. */
export const needAct = (comparisons: Comparison[]) =>
  comparisons.some(({ isMuchLower, isOld, isFromAct }) => isMuchLower || isOld || isFromAct) &&
  !comparisons.some(({ isHigher }) => isHigher);

const monthOf = (period: string) => {
  const month = parseDate(period, MONTH_PERIOD_FORMAT);
  return month ? `${monthNames[month.month()]} ${month.year()}` : '';
};

/** What the customer has to know about a new reading. */
export const warningsOf = ({ isMuchLower, isHigher, isOld, isFromAct, last }: Comparison) =>
  [
    isMuchLower &&
      'Новые показания значительно ниже предыдущих - потребуется приложение Акта визуального осмотра',
    isHigher &&
      'Для передачи показаний выше предыдущих значений воспользуйтесь сервисом передачи показаний',
    isOld &&
      'Предыдущие показания были переданы более шести месяцев назад - потребуется приложение Акта визуального осмотра',
    isFromAct &&
      last &&
      `Предыдущие показания не подлежат перерасчету без Акта визуального осмотра. Пожалуйста, вложите Акт визуального осмотра или ежемесячно передавайте зафиксированные ранее показания, пока расход не превысит их. За период '${monthOf(last.period)}' были учтены показания ${genitiveOf(last.source[0])}, изменить которые можно по Акту визуального осмотра.\nПожалуйста, приложите его на 4 шаге оформления заявки`,
  ].filter((text) => text !== false && text !== undefined);
