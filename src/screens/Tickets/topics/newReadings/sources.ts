interface Source {
  genitive: string;
  /** Written in capitals also inside a sentence. */
  isAbbreviation?: boolean;
  /** Its readings are only changed by an act of inspection. */
  needsAct?: boolean;
  /** Calculated for want of a reading: doesn't count as one. */
  isNoReading?: boolean;
}

/** Where readings come from, by the names that their history gives. */
const sources: Partial<Record<string, Source>> = {
  'Агент по снятию показаний': { genitive: 'Агента по снятию показаний' },
  Акт: { genitive: 'Акта', needsAct: true },
  АСКУЭ: { genitive: 'АСКУЭ', isAbbreviation: true },
  ИКУ: { genitive: 'ИКУ', isAbbreviation: true },
  Клиент: { genitive: 'Клиента' },
  'Контроллер (КО)': { genitive: 'Контроллера (КО)', needsAct: true },
  Контролер: { genitive: 'Контролера', needsAct: true },
  Принципал: { genitive: 'Принципала' },
  'Старший по дому': { genitive: 'Старшего по дому' },
  'Транзитный потребитель ЮЛ': { genitive: 'Транзитного потребителя ЮЛ' },
  ТСО: { genitive: 'ТСО', isAbbreviation: true },
  'Управляющая компания': { genitive: 'Управляющей компании' },
  'Биллинговая система': { genitive: 'Биллинговой системы' },
  ИСУ: { genitive: 'ИСУ', isAbbreviation: true, needsAct: true },
  'Платежный агент': { genitive: 'Платежного агента' },
  'Системный расчет': { genitive: 'Системного расчета', isNoReading: true },
  'Перерассчитано системой': { genitive: 'Перерассчитаного системой', needsAct: true },
};

export const sourceNamed = (name: string | undefined) => sources[name ?? ''];

/** The source inside a sentence: readings "контролера", but "ИСУ". */
export function genitiveOf(name: string | undefined) {
  const source = sourceNamed(name);
  if (!source) return '-';
  const { genitive, isAbbreviation } = source;
  return isAbbreviation ? genitive : genitive.charAt(0).toLowerCase() + genitive.slice(1);
}
