/*
 * Lets a customer report other numbers of people, areas or another cooker for the premises of the
 * account, and turns that into the appeal's text, summary and list of documents. The value holds
 * just what was typed; `dataOf` lays it over the record anew for each use, and the form, the check
 * and the outputs all start from that merge. Numbers of people take a further path, because a
 * change of one also needs the date since when it holds. The form can be filled in only once the
 * record is known.
 */
import { View } from 'react-native';
import { InputCount } from '#/components/form/InputCount';
import { InputDate } from '#/components/form/InputDate';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { checkDate, REQUIRED } from '#/core/identityRules';
import { AREA_PLACES, cookingTypes, livingSpaceError, type PremisesData } from '#/core/premises';
import { fetchObjects } from '#/store/slices/settings';
import {
  type ChangeField,
  changesOf,
  linesOf,
  NOTHING_CHANGED,
  ONLY_CHANGES,
  overRecord,
} from './changes';
import { NothingChanged } from './NothingChanged';
import { OnRecord } from './OnRecord';
import { premisesOnRecord } from './premisesOnRecord';
import {
  identityDocument,
  type Slot,
  type Topic,
  type TopicContext,
  type TopicFormProps,
} from './topic';

/**
 * The fields that need a date of change. `as const` keeps the names literal, so the type of
 * `since` demands exactly these keys, and `sinceTitles` and `hints` are indexed by the same names.
 */
const counts = ['prescribed_number', 'living_number', 'owners_number'] as const;

interface ChangeOfPremises {
  /** What was typed. A value that is typed back to the one on record is no change. */
  changes: Partial<PremisesData>;
  /** Since when each number of people is another. */
  since: Record<(typeof counts)[number], string>;
  /**
   * A free remark. It is enough on its own to pass the check, even when no field differs from the
   * record.
   */
  other: string;
}

/**
 * These titles serve the appeal and the summary, and through `titleOf` also the inputs for the
 * numbers of people. The inputs for areas have titles of their own with the unit, so a new wording
 * has to be made in both places.
 */
const fields: ChangeField<PremisesData>[] = [
  { name: 'prescribed_number', title: 'Количество прописанных' },
  { name: 'living_number', title: 'Количество проживающих' },
  { name: 'owners_number', title: 'Количество собственников' },
  { name: 'total_space', title: 'Общая площадь' },
  { name: 'living_space', title: 'Жилая площадь' },
  { name: 'common_space', title: 'Площадь мест общего пользования' },
  { name: 'cooking_type', title: 'Тип пищеприготовления', emptied: '' },
];

/**
 * Stands alone as the title of the date input, which sits right under its number. The text and the
 * summary list the dates apart from the numbers, so there `sinceTitles` adds whose number is
 * meant.
 */
const SINCE = 'Дата с которой изменилось количество';

const sinceTitles = {
  prescribed_number: `${SINCE} прописанных`,
  living_number: `${SINCE} проживающих`,
  owners_number: `${SINCE} собственников`,
};

/** Follow the number that is empty. */
const hints = {
  prescribed_number:
    'Если в вашем помещении никто не прописан, то расчет КУ будет производиться по количеству собственников',
  living_number:
    'Если в вашем помещении никто не проживает, то расчет КУ будет производиться по количеству прописанных или собственников',
  owners_number: '',
};

/**
 * Typed values win over saved ones, and an untouched field falls back to the record. With 2
 * registered and 1 owner on record, typing "" and "1" gives `changed` = ["prescribed_number"]: an
 * emptied field is a change, a value typed back is not. `changed` covers numbers of people only;
 * areas and the cooker are compared in `changesIn`.
 */
function dataOf({ changes }: ChangeOfPremises, context: TopicContext) {
  const { saved, isKnown } = premisesOnRecord(context);
  const data = { ...saved, ...changes };
  return { saved, data, isKnown, changed: counts.filter((name) => data[name] !== saved[name]) };
}

/**
 * A date stays in the value when its number is typed back to the one on record. Going through
 * `changed` keeps such a leftover date out of the text and the summary.
 */
function sinceOf(value: ChangeOfPremises, context: TopicContext) {
  return dataOf(value, context)
    .changed.filter((name) => value.since[name])
    .map((name) => ({ title: sinceTitles[name], value: value.since[name] }));
}

function changesIn(value: ChangeOfPremises, context: TopicContext) {
  const { data, saved } = dataOf(value, context);
  return changesOf(fields, data, saved);
}

/** Other numbers of people, areas or another cooker. */
export const premises: Topic<ChangeOfPremises> = {
  initial: {
    changes: {},
    since: { prescribed_number: '', living_number: '', owners_number: '' },
    other: '',
  },

  Form: PremisesForm,
  // False while a signed-in customer's `meterObjects` haven't been loaded. Without this, every
  // typed number would be compared with an empty record and count as a change.
  hasFields: (value, context) => dataOf(value, context).isKnown,

  check(value, context) {
    const { data, changed } = dataOf(value, context);
    const wrongSince = (name: (typeof counts)[number]) => {
      const date = value.since[name];
      // The test for a change comes first, so an empty or wrong date under an unchanged number
      // can't block the form.
      if (!changed.includes(name) || checkDate(date).result) return false;
      return date ? 'Некорректная дата' : REQUIRED;
    };
    // Keys are the paths of the fields, such as `since.owners_number`, and false means that the
    // field passes. The area check gets the merged data, so a typed living area is also held
    // against a total that was not typed: 60.000 fails when the record says 50.
    return {
      changes: !value.other && changesIn(value, context).length === 0 && NOTHING_CHANGED,
      'changes.living_space': livingSpaceError(data),
      ...Object.fromEntries(counts.map((name) => [`since.${name}`, wrongSince(name)])),
    };
  },

  // The line with a single space is truthy, so it survives the removal of falsy lines and
  // separates this block from the applicant's status. An empty `other` is falsy and drops out.
  text: (value, context) => [
    ' ',
    'Изменяемые данные: ',
    ...linesOf(changesIn(value, context)),
    value.other && `Другое: ${value.other}`,
    ...linesOf(sinceOf(value, context)),
  ],

  // The remark needs no condition here, because rows without a value aren't shown.
  summary: (value, context) => [
    {
      header: 'Изменяемые данные по помещениям, объектам учета',
      rows: [
        ...changesIn(value, context),
        { title: 'Другое', value: value.other },
        ...sinceOf(value, context),
      ],
    },
  ],

  slots(value, context) {
    const { changed } = dataOf(value, context);
    // `identityDocument` is shared between topics, so it is copied before `required` is turned
    // off. The two conditional slots are independent: changing both the owners and the residents
    // asks for both documents.
    const slots: (Slot | false)[] = [
      { ...identityDocument, required: false },
      {
        name: 'Документы, подтверждающие изменения данных по помещению (обязательны при внесении изменений)',
        required: true,
      },
      changed.some((name) => name !== 'owners_number') && {
        name: 'Документ, подтверждающий состав семьи (при наличии)',
      },
      changed.includes('owners_number') && {
        name: 'Документ, подтверждающий изменение количества собственников',
      },
    ];
    return slots.filter((slot) => slot !== false);
  },
  extraSlot: 'optional',
};

/**
 * Declared as a function because `premises` refers to it further up, while the module is still
 * being evaluated; a `const` would not be initialised by then.
 */
function PremisesForm({ form, context }: TopicFormProps<ChangeOfPremises>) {
  const { data, changed, isKnown } = dataOf(form.value, context);
  // `initial.changes` is empty, so the inputs need the merged data to show what is on record.
  // Copying the record into the value instead would break the rule that it holds only what was
  // typed.
  const changes = overRecord(form.part('changes'), data);

  return (
    <OnRecord isKnown={isKnown} load={fetchObjects}>
      <WarningBlock text={ONLY_CHANGES} />
      <NothingChanged {...form.field('changes')} />
      {counts.map((name) => (
        <View key={name}>
          <InputCount {...changes.text(name)} title={titleOf(name)} />
          {changed.includes(name) && (
            <InputDate {...form.part('since').text(name)} title={SINCE} required />
          )}
          {!data[name] && !!hints[name] && <WarningBlock text={hints[name]} />}
        </View>
      ))}
      <InputDecimal
        {...changes.text('total_space')}
        title="Общая площадь, м²"
        placeholder="Введите общую площадь"
        places={AREA_PLACES}
      />
      {!!data.common_space && (
        <InputText
          {...changes.text('common_space')}
          title="Площадь мест общего пользования, м²"
          editable={false}
        />
      )}
      <InputDecimal
        {...changes.text('living_space')}
        title="Жилая площадь, м²"
        placeholder="Введите жилую площадь"
        places={AREA_PLACES}
      />
      <InputPicker
        title="Тип пищеприготовления"
        placeholder="Выберите тип пищеприготовления"
        data={cookingTypes}
        value={data.cooking_type}
        onChange={(cooking_type) => changes.change({ cooking_type })}
      />
      <InputText
        {...form.text('other')}
        title="Другое"
        placeholder="Введите иные параметры по помещению"
        maxLength={200}
      />
      <WarningBlock text="Если требуется изменить иные параметры по помещению - опишите это в свободной форме" />
    </OnRecord>
  );
}

const titleOf = (name: keyof PremisesData) => fields.find((field) => field.name === name)?.title;
