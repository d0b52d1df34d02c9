/*
 * Handles appeals for a recalculation after the number of people living or registered at the
 * address has changed. When the reason is chosen, `offerAnotherReason` first looks at the services
 * of the account and may lead the customer elsewhere. Otherwise the form collects numbers and
 * dates, and `dataOf` compares them with the record for the check, the text and the summary alike.
 * The descriptions in `counts` drive all of these, so their order is also the order of fields,
 * messages and lines.
 */
import dayjs from 'dayjs';
import { View } from 'react-native';
import { InputDate } from '#/components/form/InputDate';
import { InputText } from '#/components/form/InputText';
import { sameId } from '#/core/api/endpoint';
import { parseDate } from '#/core/dates';
import { checkDate } from '#/core/identityRules';
import { ask } from '#/platform/dialog';
import { fetchObjects } from '#/store/slices/settings';
import type { Operation } from '#/store/types';
import { NOTHING_CHANGED, overRecord } from './changes';
import { NothingChanged } from './NothingChanged';
import { OnRecord } from './OnRecord';
import { premisesOnRecord } from './premisesOnRecord';
import type { ChangeReason, Topic, TopicContext, TopicFormProps } from './topic';

/** The kinds of services that are billed by the number of people. */
const kindsPerPerson = new Set(
  `
  199 99 AS CW CW-HW CW-WD CW4 GA GA2 HW-CW HW-CW-TN HW-DOG HW-HV HW-M3 HW-TE HW-TECH HW-TEN
  HW-TENGA HW-TEPLN HW-TN HWDOGM3 HWM3GKAL W1 W1-1 W1-11 W1-2 W1-3 W1-4 W1-5 W1-6 W1-7 W1-8 W1-9
  W1-DEP W1-TRANS W1-WW W2 W2-1 W2-10 W2-11 W2-12 W2-13 W2-14 W2-15 W2-16 W2-17 W2-18 W2-2 W2-3
  W2-4 W2-5 W2-6 W2-7 W2-8 W2-9 WW1 WWJ-DOG WWJ-IND WWJ-UTIL
  `
    .trim()
    .split(/\s+/),
);

/**
 * The match is exact, including case: "CW" is in the set, "HT" is not.
 */
const allowRecalculationByTenantsChange = (kind: string) => kindsPerPerson.has(kind);

/** Where the recalculation of electricity reaches no further back than this. */
const DEPTH_LIMIT = { branch: 'vladimir', kinds: ['99', '199'], months: 3 };

/**
 * `title`, `placeholder` and `sinceTitle` are for the form, `label` and `sinceLabel` for the
 * appeal and the summary. The wordings differ on purpose of use, so a change to one doesn't reach
 * the other. The names must be keys of the record, as `dataOf` reads both sides by them.
 */
const counts = [
  {
    name: 'living_number',
    title: 'Количество проживающих',
    placeholder: 'Введите количество проживающих',
    sinceTitle: 'Когда изменилось количество проживающих',
    label: 'Количество временно проживающих',
    sinceLabel: 'Дата, с которой изменилось количество проживающих',
  },
  {
    name: 'prescribed_number',
    title: 'Количество прописанных',
    placeholder: 'Введите количество прописанных',
    sinceTitle: 'Когда изменилось количество прописанных',
    label: 'Количество прописанных',
    sinceLabel: 'Дата, с которой изменилось количество прописанных',
  },
] as const;

type Counts = Record<(typeof counts)[number]['name'], string>;

interface ChangeOfResidents {
  /** What was typed over the numbers on record. */
  changes: Partial<Counts>;
  /** Since when each of them is another. */
  since: Counts;
}

/**
 * With 2 living there on record, typing "3" is a change and typing "2" back is none. `changed`
 * serves those who need only the differences; `isChanged` is returned as well for the form and the
 * summary, which go through both counts.
 */
function dataOf({ changes }: ChangeOfResidents, context: TopicContext) {
  const { saved, isKnown } = premisesOnRecord(context);
  const data: Counts = { ...saved, ...changes };
  const isChanged = ({ name }: (typeof counts)[number]) => data[name] !== saved[name];
  return { data, isKnown, isChanged, changed: counts.filter(isChanged) };
}

/**
 * Gives an empty list when the object, the account in it or its `services_list` is absent. For the
 * depth limit that means no limit; for `offerAnotherReason` it means that nothing is billed by
 * people.
 */
const serviceKinds = ({ account, object }: TopicContext) =>
  object?.accounts
    .find(({ id }) => sameId(id, account.id))
    ?.services_list?.map(({ kind }) => kind) ?? [];

/**
 * Both conditions are needed: another branch has no limit, and neither has an account in this
 * branch with, say, only "CW".
 */
const hasDepthLimit = (context: TopicContext) =>
  context.object?.branch?.code === DEPTH_LIMIT.branch &&
  serviceKinds(context).some((kind) => DEPTH_LIMIT.kinds.includes(kind));

/**
 * The `true` asks for a fraction of months. Without it the difference is cut to a whole number,
 * and three and a half months would count as 3 and pass.
 */
const isTooLongAgo = (date: string) =>
  dayjs().diff(parseDate(date), 'month', true) > DEPTH_LIMIT.months;

/**
 * Returns false for a date that passes. A refused date that can still be parsed, such as tomorrow,
 * gets the message about the future; an empty or unreadable one gets the general message.
 */
function wrongSince(date: string) {
  if (checkDate(date).result) return false;
  return parseDate(date)
    ? 'Дата изменения количества не может быть больше текущей даты'
    : 'Неверно заполнено поле';
}

/** Recalculation because more or fewer people live or are registered at the address. */
export const residents: Topic<ChangeOfResidents> = {
  initial: { changes: {}, since: { living_number: '', prescribed_number: '' } },
  open: offerAnotherReason,
  Form: ResidentsForm,
  hasFields: (value, context) => dataOf(value, context).isKnown,

  // Dates of unchanged counts are left out, so a leftover date can't stop the customer. The depth
  // is judged only after each date has passed by itself, which keeps unparsable dates away from
  // `isTooLongAgo` and avoids two messages for one mistake. With two changed counts, one date
  // older than the limit is enough.
  check(value, context) {
    const { changed } = dataOf(value, context);
    const dates = changed.map(({ name }) => value.since[name]);
    return {
      changes: changed.length === 0 && NOTHING_CHANGED,
      ...Object.fromEntries(
        changed.map(({ name }) => [`since.${name}`, wrongSince(value.since[name])]),
      ),
      depth:
        !dates.some(wrongSince) &&
        hasDepthLimit(context) &&
        dates.some(isTooLongAgo) &&
        'Глубина перерасчёта не может быть свыше 3-х месяцев',
    };
  },

  text(value, context) {
    const { data, changed } = dataOf(value, context);
    return [
      ' ',
      ...changed.flatMap(({ name, label, sinceLabel }) => [
        `${label}: ${data[name]}`,
        `${sinceLabel}: ${value.since[name]}`,
      ]),
    ];
  },

  // Unlike the text, this lists an unchanged count too, with a note in place of its number. A
  // count that was emptied becomes "-", because a row without a value would not be shown.
  summary(value, context) {
    const { data, isChanged } = dataOf(value, context);
    return [
      {
        header: 'Информация для перерасчета',
        rows: counts.flatMap((count) => {
          const { name, label, sinceLabel } = count;
          return isChanged(count)
            ? [
                { title: label, value: data[name] || '-' },
                { title: sinceLabel, value: value.since[name] },
              ]
            : [{ title: label, value: 'Не изменилось' }];
        }),
      },
    ];
  },

  slots: () => [
    {
      name: 'Документ, подтверждающий изменение количества проживающих граждан',
      required: true,
      subtitle:
        'Документом, подтверждающим изменение количества зарегистрированных, может являться Справка о зарегистрированных лицах в жилом помещении, выданная МФЦ; копия паспорта с отметкой о снятии потребителя с регистрационного учёта; свидетельство о рождении; свидетельство о смерти и т.д.',
    },
  ],
  extraSlot: 'none',
};

/** Where no service is billed by people, only the number itself can be corrected. */
function offerAnotherReason(
  context: TopicContext,
  changeReason: ChangeReason,
): Operation<Promise<void>> {
  return async () => {
    // Without an object there are no services to judge by, so the customer stays on this topic, as
    // with at least one service billed by people.
    if (!context.object || serviceKinds(context).some(allowRecalculationByTenantsChange)) return;
    const answer = await ask({
      title: 'Перерасчет невозможен',
      text: 'Уважаемый клиент, на данном ЛС нет ни одной услуги по которой можно сделать перерасчет в связи с изменением количества проживающих.\nПредлагаем Вам подать обращение на изменение количества проживающих по лицевому счету.\nПри вашем согласии мы изменим причину обращения на «Изменение данных по счету»',
      buttons: ['Отказаться от подачи обращения', 'Согласен'],
    });
    // The comparison relies on `ask` giving back the text of the button, so that text and this one
    // must stay the same. Any other answer passes null and leads back to the choice of a reason.
    changeReason(
      answer === 'Согласен'
        ? { category: 'operations_personal_account', code: 'account_change_object_data' }
        : null,
    );
  };
}

function ResidentsForm({ form, context }: TopicFormProps<ChangeOfResidents>) {
  const { data, isKnown, isChanged } = dataOf(form.value, context);
  const changes = overRecord(form.part('changes'), data);
  return (
    <OnRecord isKnown={isKnown} load={fetchObjects}>
      <NothingChanged {...form.field('changes')} />
      {counts.map((count) => {
        // `onChangeText` stands after the spread of `changes.text(name)`, so it takes precedence
        // and the filter applies. It keeps digits, colons and hyphens: "3 чел." becomes "3". The
        // date input appears only while the count differs from the record, and its date stays in
        // the value when the input disappears.
        const { name, title, placeholder, sinceTitle } = count;
        return (
          <View key={name}>
            <InputText
              {...changes.text(name)}
              title={title}
              placeholder={placeholder}
              keyboardType="number-pad"
              onChangeText={(text) => changes.change({ [name]: text.replace(/[^\d:-]/g, '') })}
            />
            {isChanged(count) && (
              <InputDate {...form.part('since').text(name)} title={sinceTitle} required />
            )}
          </View>
        );
      })}
    </OnRecord>
  );
}
