/*
 * Lists meters in several shapes, takes new readings and edits what is known about a meter.
 * Operations find the account or meter through the signed-in customer, so an id belonging to
 * somebody else is refused as not found. Lists are narrowed to a premise first, then cut to a
 * page, then turned into records keyed by id. Accepted input is written to the meter itself, where
 * the status and readings of later replies come from.
 */
import { type Id, sameId } from '../../src/core/api/endpoint';
import { VALIDATION_ERROR } from '../../src/core/api/Response';
import type { Amount, PremiseMeterInfo, Zone } from '../../src/core/api/records';
import { formatMoney, toKopecks, toRoubles } from '../../src/core/money';
import { today } from '../calendar';
import { byZone, meterRecord, namesOf, readingText } from '../meters';
import { accountOf, byId, type Operations, page, refuse } from '../operations';
import { type Account, accountsOf, type Customer, type Meter } from '../state';

/**
 * Without a premise id the whole account is meant, not the meters that lack a premise.
 */
export const inPremise = ({ meters }: Account, premiseId?: Id) =>
  premiseId === undefined ? meters : meters.filter(({ premise }) => sameId(premise, premiseId));

export const meterOf = (customer: Customer, id: Id) =>
  accountsOf(customer)
    .flatMap(({ meters }) => meters)
    .find((meter) => sameId(meter.id, id)) ?? refuse('meter_not_found', 'Счетчик не найден');

type Readings = { [Z in Zone]?: Amount | null };

/** Takes readings as a meter shows them: a value for each zone, never less than the last one. */
function acceptReadings(customer: Customer, accountId: Id, meterId: Id, readings: Readings) {
  const account = accountOf(customer, accountId);
  const meter = meterOf(customer, meterId);
  // The checks run from the meter to the window to the values, and each refusal throws, so nothing
  // is stored unless all of them pass.
  if (meter.expired) refuse('meter_blocked', 'Истек срок поверки счетчика');
  if (account.readingWindow === 'closed') {
    refuse('window_closed', 'Период передачи показаний еще не начался');
  }

  // Cut to the meter's zones: a single-zone meter needs only t1, and a t2 sent along is ignored.
  const typed = [readings.t1, readings.t2, readings.t3].slice(0, meter.usage.length);
  // The pattern is needed because Number would turn an empty text or null into 0. Those, "-1" and
  // "12,5" become NaN, while "12.5" passes.
  const values = typed.map((value) =>
    /^\d+(\.\d+)?$/.test(String(value)) ? Number(value) : Number.NaN,
  );
  const errors = values.flatMap((value, zone) => {
    const last = meter.accepted[zone] ?? 0;
    // An equal reading is accepted. NaN fails this comparison as well, so it goes on to get its
    // own message.
    if (value >= last) return [];
    const text = Number.isNaN(value)
      ? 'Введите показание'
      : `Показание меньше предыдущего: ${readingText(last)}`;
    // The member is named after the zone, counted from 1: with 120 accepted, 119.5 in the first
    // zone yields an error under t1. All zones are checked before refusing, so the customer sees
    // the errors together.
    return [[`t${zone + 1}`, [text]]];
  });
  if (errors.length) {
    refuse(VALIDATION_ERROR, 'Проверьте показания', Object.fromEntries(errors));
  }
  // Replaces readings sent earlier. As the comparison is with the accepted ones, a mistake can be
  // corrected downwards.
  meter.sent = { date: today(), values };
}

function detailsOf(meter: Meter, account: Account): PremiseMeterInfo {
  // Taken from meterRecord so that status and sent agree with the ordinary meter list.
  const { status, sent } = meterRecord(meter, account);
  const prices = account.services.find(({ code }) => code === meter.service.code)?.prices ?? [];
  // Names and prices are paired by zone position; a zone without a price counts as 0.
  const tariffs = namesOf(meter).map((name, zone) => ({
    value: toRoubles(prices[zone] ?? 0),
    name,
  }));
  return {
    id: meter.id,
    service_name: meter.service.name,
    number: meter.number,
    model: meter.model,
    type: 'Индукционный',
    install_date: meter.verified,
    verifivation_date: meter.verified,
    verifivation_period: meter.nextVerification,
    sent,
    tariffs: byZone(tariffs, ({ value }) => formatMoney(toKopecks(value))),
    place: 'Щитовая',
    current_transformer: 'Т-0,66 150/5',
    voltage_transformer: '-',
    transformation_ratio: 30,
    code: meter.service.code,
    room: meter.room,
    status,
  };
}

const catalogue = [
  { model_descr: 'СЭ-102 П', manufacturer_descr: 'Приборы-Пример' },
  { model_descr: 'СЭ-301 П', manufacturer_descr: 'Приборы-Пример' },
  { model_descr: 'ВС-15 П', manufacturer_descr: 'Водомер-Пример' },
  { model_descr: 'Образец-2М', manufacturer_descr: 'Завод «Образец»' },
];

const ROOMS = ['Кухня', 'Ванная', 'Прихожая', 'Кладовая'];

export const meterOperations = {
  getMeterDeviceList: ({ account_id }, { customer }) => {
    const account = accountOf(customer, account_id);
    return {
      meters: byId(account.meters.map((meter) => meterRecord(meter, account))),
      rooms: [...new Set([...ROOMS, ...account.meters.flatMap(({ room }) => room || [])])],
      services: Object.fromEntries(
        account.meters.map(({ service: { code } }) => [
          code,
          account.meters.filter(({ service }) => service.code === code).map(({ id }) => id),
        ]),
      ),
    };
  },
  getObjectMeterDeviceList: ({ account_id }, { customer }) => {
    const account = accountOf(customer, account_id);
    // Found by object identity, which works because accountOf returns the very object the place
    // holds.
    const place = customer.places.find(({ accounts }) => accounts.includes(account));
    return {
      meters: byId(
        account.meters.map((meter) => ({
          ...meterRecord(meter, account),
          address: place?.address,
        })),
      ),
    };
  },
  getEntityMeterDeviceList: ({ account_id, premise_id, ...part }, { customer }) => {
    const account = accountOf(customer, account_id);
    const meters = page(inPremise(account, premise_id), part);
    return { meters: byId(meters.map((meter) => meterRecord(meter, account))) };
  },
  sendMeterDeviceMetrics: ({ account_id, meter_id, ...readings }, { customer }) =>
    acceptReadings(customer, account_id, meter_id, readings),
  sendEntityMeterDeviceMetrics: ({ account_id, meter_id, ...readings }, { customer }) =>
    acceptReadings(customer, account_id, meter_id, readings),
  setMeterRoomName: ({ meter_id, name }, { customer }) => {
    meterOf(customer, meter_id).room = name;
  },
  updateMeterDeviceInfo: ({ meterId, parameters }, { customer }) => {
    const meter = meterOf(customer, meterId);
    // The changes arrive as a list of partial objects. Merged in order, a later one wins, and
    // members that are absent leave the meter's own values in place.
    const changes = Object.assign({}, ...parameters) as (typeof parameters)[number];
    meter.manufacturer = changes.manufacturer ?? meter.manufacturer;
    meter.model = changes.model ?? meter.model;
    meter.verified = changes.verification_date ?? meter.verified;
    meter.released = changes.release_date ?? meter.released;
    meter.isVirtual = false;
  },
  // Matches any part of a name in either case: "сэ" finds two models and no manufacturer.
  // Manufacturers pass through a set because the catalogue repeats them.
  getMeterDevicesByName: ({ name }) => {
    const holds = (text: string) => text.toLowerCase().includes(name.toLowerCase());
    const makers = new Set(catalogue.map(({ manufacturer_descr }) => manufacturer_descr));
    return {
      model: catalogue.filter(({ model_descr }) => holds(model_descr)),
      manufacturer: [...makers].filter(holds).map((manufacturer_descr) => ({ manufacturer_descr })),
    };
  },

  // The limit has its default here as well because the page count divides by it: 250 premises at
  // 100 a page make 3.
  getPremises: ({ account_id, limit = 100, offset }, { customer }) => {
    const { premises } = accountOf(customer, account_id);
    return {
      premises: page(premises, { limit, offset }),
      pagination: { page_count: Math.ceil(premises.length / limit) },
    };
  },
  // Only the meter count comes from the account; the other figures are fixed.
  getEntityPremiseWithoutMeters: ({ account_id, premise_id }, { customer }) => ({
    premise: {
      type: 'Нежилое здание',
      meters_count: inPremise(accountOf(customer, account_id), premise_id).length,
      square: 412.6,
      floor_count: 2,
      building_year: 1987,
      connection_point: 'РУ-0,4 кВ ТП-17',
      attached_power: 60,
      max_power: 45,
    },
  }),
  getEntityMetersWithLastData: ({ account_id, premise_id, ...part }, { customer }) => {
    const account = accountOf(customer, account_id);
    const meters = page(inPremise(account, premise_id), part);
    return { meters: byId(meters.map((meter) => detailsOf(meter, account))) };
  },
  getEntityPremiseAndMetersWithLastData: ({ account_id, premise_id }, { customer }) => {
    const { premises } = accountOf(customer, account_id);
    // An unknown premise isn't refused: service is undefined, just as for a premise without a
    // notice.
    return { service: premises.find(({ id }) => sameId(id, premise_id))?.notice };
  },
} satisfies Partial<Operations>;
