/** Regions where a customer who can't sign in or register is offered help. */
export const HELP_BUTTON_SHOW_BRANCHES = [
  'chuvashia',
  'saratov',
  'kirov',
  'oren',
  'udm',
  'samara',
  'vladimir',
  'ekb',
  'ivanovo',
  'novgorod',
  'ulyanov',
];

/** Regions where an individual pays each service by itself. */
export const PAY_BY_SERVICE_BRANCHES = ['kirov', 'oren', 'ivanovo', 'novgorod'];

/** The tariff zones of a meter, as the fields of records are named. */
export const zones = ['t1', 't2', 't3'] as const;

const severalZones = {
  2: ['Пик (T1)', 'Ночь (T2)'],
  3: ['Пик (T1)', 'Ночь (T2)', 'Полупик (T3)'],
  4: ['День прием (Т1)', 'Ночь прием (T2)', 'День отдача (Т3)', 'Ночь отдача (T4)'],
};

type ZoneTitles = Partial<Record<number, string[]>>;

/** Titles of a meter's tariff zones by the number of zones; only the single zone is worded. */
export const zoneTitles: ZoneTitles = { 1: ['Показание'], ...severalZones };
export const zoneTitlesConsumption: ZoneTitles = { 1: ['кол-во всего'], ...severalZones };
export const zoneConsumptionTitles: ZoneTitles = { 1: ['Потребление'], ...severalZones };

export const SUCCESS_PAYMENT_TEXT =
  'Платеж завершен и находится в обработке!\n\n' +
  'Зачисление средств занимает несколько минут. После зачисления баланс обновится автоматически';

export const SUCCESS_METER_SEND_TEXT =
  'Спасибо! Ваши показания приняты и находятся в обработке\n\n' +
  'При необходимости Вы можете их отредактировать.\n\n' +
  'Обращаем Ваше внимание, что показания будут приняты к учёту после окончания периода приёма показаний';
