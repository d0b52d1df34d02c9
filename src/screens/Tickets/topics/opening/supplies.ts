/** What a property is supplied with under a contract of its own. */
export interface Supply {
  /** Kind of contract, as the office calls it. */
  contract: string;
  header: string;
  question: string;
  /** Digits of a reading after the point. */
  places: number;
  /** Which document there is while the property has a meter, and while it has none. */
  act: string;
  absenceAct: string;
}

/** In the order in which the form asks about them. */
export const supplies = {
  electricity: {
    contract: 'Энергоснабжение',
    header: 'Приборы учета электрической энергии',
    question: 'Объект недвижимости оборудован прибором учета электрической энергии?',
    places: 2,
    act: 'Акт ввода прибора учета Электроэнергии в эксплуатацию (при наличии)',
    absenceAct:
      'Акт об установлении отсутствия технической возможности установки прибора учета электрической энергии (при наличии)',
  },
  hotWater: {
    contract: 'Горячее Водоснабжение',
    header: 'Приборы учета горячего водоснабжения',
    question: 'Объект недвижимости оборудован прибором учета горячего водоснабжения?',
    places: 3,
    act: 'Акт ввода счетчика горячей воды в эксплуатацию (при наличии)',
    absenceAct:
      'Акт об отсутствии технической возможности установить счетчик горячей воды (при наличии)',
  },
  heat: {
    contract: 'Теплоснабжение',
    header: 'Приборы учета отопления',
    question: 'Объект недвижимости оборудован прибором учета отопления?',
    places: 3,
    act: 'Акт ввода счетчика отопления в эксплуатацию (при наличии)',
    absenceAct:
      'Акт об отсутствии технической возможности установить счетчик отопления (при наличии)',
  },
} satisfies Record<string, Supply>;

export type SupplyName = keyof typeof supplies;

export const supplyNames = Object.keys(supplies) as SupplyName[];

/** The office expects the meters in this order. */
export const reportedOrder: SupplyName[] = ['hotWater', 'heat', 'electricity'];
