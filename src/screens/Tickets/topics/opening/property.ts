/*
 * Turns the answers of a customer who opens an account for a property into errors, lines of text,
 * summary blocks and slots for documents. One Opening value holds all answers, and predicates such
 * as isRented, hasOtherOwners and isSupplied decide which of them are checked and reported.
 * Checks, text and summary get their meters through metersOf, so a meter that is left out of one
 * is left out of the others. Text and summary also share their row builders, while the region and
 * the phone can come from the TopicContext.
 */
import type { Branch } from '#/core/api/records';
import { fixDecimal } from '#/core/decimals';
import { checkRequiredFields, REQUIRED } from '#/core/identityRules';
import { isPhoneComplete } from '../../appealChecks';
import { type Errors, listErrors } from '../../formPart';
import type { Slot, SummaryBlock, SummaryRow, TopicContext } from '../topic';
import { checkMeter, emptyMeter, type Meter, meterRows } from './meter';
import { checkOwner, emptyOwner, ownerLines, ownerRows, passportRows, wrongInn } from './owner';
import { reportedOrder, type SupplyName, supplies, supplyNames } from './supplies';

const FLAT = 'Квартира в многоквартирном доме';
const HOUSE = 'Частный дом (домовладение)';
const TOWNHOUSE = 'Жилое помещение в доме блокированной застройки (таунхаус)';
const GARDEN_PLOT =
  'Земельный участок/ жилой или садовый дом, расположенные в границах территории садоводческого или огороднического некоммерческого товарищества';

export const propertyTypes = [
  FLAT,
  HOUSE,
  TOWNHOUSE,
  'Отдельно стоящие хозяйственные постройки/гаражи/бани (не на земельном участке с домовладением или помещением в доме блокированной застройки)',
  GARDEN_PLOT,
];

/** A house has land of its own, and electricity that serves several purposes. */
export const isHouse = ({ type }: Opening) => type === HOUSE || type === TOWNHOUSE;

/**
 * False until a type is chosen; after that everything but a flat qualifies, garages and garden
 * plots included.
 */
export const mayHaveFarm = ({ type }: Opening) => !!type && type !== FLAT;

const FOR_HOUSEHOLD = 'Для коммунально-бытовых нужд';
const FOR_OTHERS = 'Прочее';

/**
 * While no type is chosen the longer list is returned, since '' is not FLAT.
 */
export const purposesOf = ({ type }: Opening) =>
  type === FLAT
    ? [FOR_HOUSEHOLD, FOR_OTHERS]
    : [
        FOR_HOUSEHOLD,
        'Для содержания с/х животных',
        'Для полива земельного участка',
        'Для освещения бани/гаража/хоз.построек',
        'Для приготовления горячей воды в бане',
        FOR_OTHERS,
      ];

const RENTED = 'В найме';
export const grounds = ['В собственности', RENTED];

/**
 * With isMetered false the meters stay stored, but metersOf returns none of them, so they are
 * neither checked nor reported.
 */
interface Metering {
  isMetered: boolean;
  /** Kept while the property has none, should the answer change again. */
  meters: Meter[];
}

/**
 * Areas, counts and power are kept as the text that was typed, so '' stands for no answer and the
 * checks can test for it directly.
 */
export interface Opening {
  /** Until one is chosen it is the customer's own. */
  region: Branch | null;
  type: string;
  /**
   * Holds the contract texts from `supplies`, not the SupplyName keys. isSupplied compares these
   * texts, so the two have to stay identical.
   */
  contract_types: string[];
  address: string;
  cadastral_number: string;
  total_area: string;
  land_area: string;
  number_rooms: string;
  reason_object: string;
  fullname_legal_entity: string;
  inn: string;
  direction_electricity_consumption: string[];
  number_registered: string;
  number_temporary_residents: string;
  /**
   * Read together with one_owner: only when both are true does the form need no details of owners.
   */
  applicant_owner: boolean;
  one_owner: boolean;
  /**
   * Checked and reported only while hasOtherOwners is true. The position in the list gives the
   * number in 'Собственник 1'.
   */
  owners: (typeof emptyOwner)[];
  /**
   * Has an entry for each supply, with or without a contract for it, so it can be indexed by name
   * without a test.
   */
  metering: Record<SupplyName, Metering>;
  types_number_farm_animals_birds: string;
  /** In watts. */
  power_devices_used: string;
  /** The account is to be registered on a phone other than the applicant's. */
  isOnAnotherNumber: boolean;
  register_on_another_number: string;
}

/**
 * One object serves all three supplies in emptyOpening. A change has to put a copy in its place,
 * because writing into it would alter the other two and the initial value as well.
 */
const unanswered: Metering = { isMetered: true, meters: [emptyMeter] };

/**
 * With one_owner true and applicant_owner false, hasOtherOwners starts out true, so the single
 * empty owner here is checked from the beginning.
 */
export const emptyOpening: Opening = {
  region: null,
  type: '',
  contract_types: [],
  address: '',
  cadastral_number: '',
  total_area: '',
  land_area: '',
  number_rooms: '',
  reason_object: '',
  fullname_legal_entity: '',
  inn: '',
  direction_electricity_consumption: [],
  number_registered: '',
  number_temporary_residents: '',
  applicant_owner: false,
  one_owner: true,
  owners: [emptyOwner],
  metering: { electricity: unanswered, hotWater: unanswered, heat: unanswered },
  types_number_farm_animals_birds: '',
  power_devices_used: '',
  isOnAnotherNumber: false,
  register_on_another_number: '',
};

/**
 * The chosen region wins over the branch of the customer. The result is undefined when none was
 * chosen and no branch in the list has the customer's code; checkOpening then reports the region
 * as required.
 */
export const regionOf = ({ region }: Opening, { client, store }: TopicContext) =>
  region ?? store.auth.branches.individual.list.find(({ code }) => code === client.branch_code);

export const isRented = ({ reason_object }: Opening) => reason_object === RENTED;

/** Otherwise the applicant is the only one, and known already. */
export const hasOtherOwners = ({ one_owner, applicant_owner }: Opening) =>
  !one_owner || !applicant_owner;

const ELECTRICITY = supplies.electricity.contract;
/**
 * Codes of the branches in which contractsIn offers the electricity contract. The other contracts
 * don't depend on the region.
 */
const regionsWithElectricity = ['oren', 'ekb', 'udm', 'kirov', 'vladimir', 'ivanovo'];

/**
 * Keeps the order of supplyNames. An undefined region is looked up as '', which is not in the
 * list, so electricity is left out until the region is known.
 */
export const contractsIn = (region: Branch | undefined) =>
  supplyNames
    .map((name) => supplies[name].contract)
    .filter(
      (contract) => contract !== ELECTRICITY || regionsWithElectricity.includes(region?.code ?? ''),
    );

/** Garden plots are supplied with electricity alone. */
export const contractsFor = ({ type, contract_types }: Opening) =>
  contract_types.filter((contract) => type !== GARDEN_PLOT || contract === ELECTRICITY);

export const isSupplied = ({ contract_types }: Opening, name: SupplyName) =>
  contract_types.includes(supplies[name].contract);

/**
 * Two conditions must hold: a contract for the supply and a meter in the property. Otherwise the
 * list is empty, and callers can map over it without asking again.
 */
const metersOf = (value: Opening, name: SupplyName) =>
  isSupplied(value, name) && value.metering[name].isMetered ? value.metering[name].meters : [];

/**
 * The text counts as an area only if fixDecimal gives a non-empty result for it with three places.
 */
const isArea = (text: string) => !!fixDecimal(text, 3);

/**
 * The result is keyed by the path of the field, with a falsy value where the field passes. Groups
 * that apply only at times are spread in behind a condition; spreading `false` adds no keys, so
 * those fields have no errors at all.
 */
export function checkOpening(value: Opening, context: TopicContext): Errors {
  // One of the two fields is enough. While both are empty the same message stands at each of them,
  // and filling either clears both.
  const noPlace =
    !value.address &&
    !value.cadastral_number &&
    'Одно из полей "Адрес" или "Кадастровый номер" должно быть заполнено';
  // The INN of a legal entity that lets the property may stay empty, but a filled one needs ten
  // digits. The errors of the meters are merged from one object per supply; the name of the supply
  // is part of each path, so 'metering.heat.meters' and 'metering.hotWater.meters' don't overwrite
  // each other.
  return {
    region: !regionOf(value, context) && REQUIRED,
    type: !value.type && REQUIRED,
    contract_types: !value.contract_types.length && REQUIRED,
    address: noPlace,
    cadastral_number: noPlace,
    total_area: !isArea(value.total_area) && REQUIRED,
    land_area: isHouse(value) && !isArea(value.land_area) && REQUIRED,
    number_rooms: !value.number_rooms && REQUIRED,
    reason_object: !value.reason_object && REQUIRED,
    ...(isRented(value) && {
      fullname_legal_entity: !value.fullname_legal_entity && REQUIRED,
      inn: wrongInn(value.inn, 10),
    }),
    ...(isSupplied(value, 'electricity') &&
      checkRequiredFields(value, ['direction_electricity_consumption'])),
    number_registered: !value.number_registered && REQUIRED,
    ...(hasOtherOwners(value) && listErrors('owners', value.owners.map(checkOwner))),
    ...Object.assign(
      {},
      ...supplyNames.map((name) =>
        listErrors(
          `metering.${name}.meters`,
          metersOf(value, name).map((meter) => checkMeter(meter, supplies[name])),
        ),
      ),
    ),
  };
}

const contractRows = ({ type, contract_types }: Opening): SummaryRow[] => [
  { title: 'Тип объекта недвижимости', value: type },
  { title: 'Тип договора', value: contract_types.join(', ') },
];

/**
 * Rows without a value are kept here. openingText drops them through filledLines, whereas
 * openingSummary hands them on.
 */
const propertyRows = (value: Opening, context: TopicContext): SummaryRow[] => [
  { title: 'Регион', value: regionOf(value, context)?.title },
  { title: 'Адрес', value: value.address },
  { title: 'Общая площадь', value: value.total_area },
  { title: 'Площадь земельного участка', value: value.land_area },
  { title: 'Количество комнат', value: value.number_rooms },
  { title: 'Основание пользования объектом', value: value.reason_object },
  { title: 'Количество зарегистрированных', value: value.number_registered },
  { title: 'Количество временно проживающих', value: value.number_temporary_residents },
];

/**
 * The unit is added only to a filled power: '500' becomes '500 Вт', while '' stays '' and can be
 * dropped by filledLines instead of leaving a lone unit.
 */
const electricityRows = (value: Opening): SummaryRow[] =>
  isSupplied(value, 'electricity')
    ? [
        {
          title: 'Направление потребления электроэнергии',
          value: value.direction_electricity_consumption.join(', '),
        },
        {
          title: 'Виды и количество сельскохозяйственных животных и птиц',
          value: value.types_number_farm_animals_birds,
        },
        {
          title: 'Мощность применяемых устройств',
          value: value.power_devices_used && `${value.power_devices_used} Вт`,
        },
      ]
    : [];

/**
 * Flattens the meters of all supplies into one list, each with its supply, which could not be told
 * from the position any more. With one heat meter and two for electricity, heat becomes 'Прибор 1'
 * and electricity 2 and 3. Text and summary both number this list, so their numbers agree.
 */
const reportedMeters = (value: Opening) =>
  reportedOrder.flatMap((name) =>
    metersOf(value, name).map((meter) => ({ meter, supply: supplies[name] })),
  );

/** The applicant's phone can be taken once it is complete. */
export const takesAnotherNumber = ({ isOnAnotherNumber }: Opening, { phone }: TopicContext) =>
  isOnAnotherNumber || !isPhoneComplete(phone);

export const NUMBER_TITLE = 'Номер телефона для регистрации лицевого счета в Личном кабинете';

const filledLines = (rows: SummaryRow[]) =>
  rows.filter(({ value }) => value).map(({ title, value }) => `${title}: ${value}`);

const yesNo = (answer: boolean) => (answer ? 'Да' : 'Нет');

const MAIN_HEADER = 'Данные об объекте, услугах и о приборах учета';

/**
 * The order of the lines is the order of the finished text. A line of one space separates the
 * sections; being a non-empty string, it survives a filter for truthy lines.
 */
export function openingText(value: Opening, context: TopicContext) {
  // Taken once, since the heading over the meters depends on whether there are any and must not
  // appear alone.
  const meters = reportedMeters(value);
  return [
    ' ',
    MAIN_HEADER,
    ...filledLines(contractRows(value)),
    ' ',
    'Данные объекта недвижимости',
    ...filledLines([
      ...propertyRows(value, context),
      { title: 'Кадастровый номер', value: value.cadastral_number },
      ...electricityRows(value),
    ]),
    `Заявитель является собственником объекта недвижимости? ${yesNo(value.applicant_owner)}`,
    'Лицевой счет открывается на заявителя? Да',
    ...(hasOtherOwners(value)
      ? [
          ' ',
          'Данные обо всех собственниках объекта недвижимости',
          ...value.owners.flatMap((owner, index) => [
            ' ',
            `Собственник ${index + 1}`,
            ...ownerLines(owner),
          ]),
        ]
      : []),
    ...(meters.length ? [' ', 'Данные о приборах'] : []),
    ...meters.flatMap(({ meter, supply }, index) => [
      ' ',
      `Прибор ${index + 1}`,
      supply.contract,
      ...filledLines(meterRows(meter, supply, 'code')),
    ]),
    ...filledLines([
      ...(isRented(value)
        ? [
            { title: 'Полное наименование собственника', value: value.fullname_legal_entity },
            { title: 'ИНН (юр лица)', value: value.inn },
          ]
        : []),
      {
        title: NUMBER_TITLE,
        value: takesAnotherNumber(value, context)
          ? value.register_on_another_number
          : context.phone,
      },
    ]),
  ];
}

/**
 * Follows the text in its conditions and numbering, but differs in form: the type of an owner gets
 * a titled row here and a bare line there, and meterRows is asked for 'word' instead of 'code'.
 */
export const openingSummary = (value: Opening, context: TopicContext): SummaryBlock[] => [
  {
    header: MAIN_HEADER,
    rows: [...contractRows(value), ...propertyRows(value, context), ...electricityRows(value)],
  },
  ...(hasOtherOwners(value)
    ? value.owners.map((owner, index) => ({
        header: `Собственник ${index + 1}`,
        rows: [
          {
            title: 'Собственником является физическое или юридическое лицо?',
            value: owner.type,
          },
          ...ownerRows(owner),
          ...passportRows(owner),
        ],
      }))
    : []),
  ...reportedMeters(value).map(({ meter, supply }, index) => ({
    header: `Прибор ${index + 1}`,
    rows: [{ title: 'Прибор', value: supply.contract }, ...meterRows(meter, supply, 'word')],
  })),
];

/**
 * Gives a list of one slot or none, so that openingSlots can spread it without a condition. A
 * metered supply asks for the act of commissioning, an unmetered one for the act on why no meter
 * can be installed.
 */
const actSlot = (value: Opening, name: SupplyName): Slot[] =>
  isSupplied(value, name)
    ? [
        {
          // Documents stay when the answer about the meter changes what they are called.
          key: name,
          name: value.metering[name].isMetered ? supplies[name].act : supplies[name].absenceAct,
        },
      ]
    : [];

/**
 * The first three documents are required for every property; the slots after them carry no
 * `required` flag and depend on the type or the contracts. The acts are listed by hand because
 * their order, electricity, heat, hot water, matches neither supplyNames nor reportedOrder.
 */
export const openingSlots = (value: Opening): Slot[] => [
  {
    name: 'Документ, удостоверяющий личность (главный разворот паспорта, в случае с прописанным - дополнительно страница с пропиской)',
    required: true,
  },
  {
    name: 'Документ, подтверждающий полномочия (на право собственности/пользования жилым помещением, доверенность или другой документ)',
    required: true,
  },
  {
    name: 'Документы, подтверждающие количество зарегистрированных и временно проживающих (из паспортного стола)',
    required: true,
  },
  ...(value.type === GARDEN_PLOT
    ? [
        {
          name: 'Акт о технологическом присоединении, оформленный сетевой организацией, или документы, подтверждающие наличие членства в садоводческом или огородническом товариществе на дату осуществления сетевой организацией мероприятий по технологическому присоединению энергопринимающих устройств, принадлежащих такому товариществу',
        },
      ]
    : []),
  ...(isSupplied(value, 'electricity')
    ? [
        {
          name: 'Документ, подтверждающий оборудование электроотопительной и(или) электронагревательной установкой в установленном порядке (справка из БТИ)',
        },
      ]
    : []),
  ...actSlot(value, 'electricity'),
  ...actSlot(value, 'heat'),
  ...actSlot(value, 'hotWater'),
];
