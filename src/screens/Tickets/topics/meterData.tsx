/*
 * Lets a customer correct the passport data of one meter and turns the corrections into a ticket.
 * Only what was typed is kept in the form's value; dataOf finds the meter in the store and lays
 * the typed changes over its record. The form, the check, the text and the summary all start from
 * that result, so they agree on which meter is meant and what it says now. A field counts as
 * changed by comparing the merged data with the saved data. The date rules in dateErrors serve
 * both the check and the messages under the fields.
 */
import { useState } from 'react';
import { InputDate } from '#/components/form/InputDate';
import { InputPicker } from '#/components/form/InputPicker';
import { InputDigits, InputText } from '#/components/form/InputText';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { type Id, sameId } from '#/core/api/endpoint';
import type { MeterDeviceInfo } from '#/core/api/records';
import { parseDate } from '#/core/dates';
import { checkDate, REQUIRED } from '#/core/identityRules';
import { buildMeterItem } from '#/screens/Meters/DevicesPicker';
import { DeviceHits, useDeviceCatalogue } from '#/screens/Meters/deviceCatalogue';
import { fetchMeterDevices } from '#/store/slices/settings';
import { type Errors, errorsAt, type FormPart } from '../formPart';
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
import { identityDocument, type Topic, type TopicContext, type TopicFormProps } from './topic';

/** What a meter's passport says, as the form holds it. */
interface MeterData {
  model: string;
  number: string;
  manufacturer: string;
  /**
   * Text even though the record may hold a number, so that it can be typed over and compared with
   * the other fields.
   */
  digits: string;
  release_date: string;
  installed_date: string;
  verification_date: string;
  /** The date of the next verification. */
  verification_period: string;
  /** Whole years from one verification to the next. */
  calibration_interval: string;
}

/**
 * Only ids and typed text are held here. The record itself stays in the store and is looked up
 * anew by dataOf.
 */
interface ChangeOfMeter {
  /** The meter from whose page the customer comes. */
  prefilledMeterId: Id;
  /**
   * The meter picked in the form. It counts only if prefilledMeterId finds no meter in the object.
   */
  meterId: Id;
  /** What was typed over the data on record. */
  changes: Partial<MeterData>;
}

const device: ChangeField<MeterData>[] = [
  { name: 'model', title: 'Модель' },
  { name: 'number', title: 'Серийный номер' },
  { name: 'manufacturer', title: 'Производитель' },
  { name: 'digits', title: 'Значность' },
];
const release: ChangeField<MeterData> = { name: 'release_date', title: 'Дата выпуска' };
const service: ChangeField<MeterData>[] = [
  { name: 'installed_date', title: 'Дата установки' },
  { name: 'verification_date', title: 'Дата последней поверки' },
  { name: 'verification_period', title: 'Дата следующей поверки' },
];
const interval: ChangeField<MeterData> = {
  name: 'calibration_interval',
  title: 'Периодичность поверки',
};

/**
 * The check uses this order as well, but only to see whether there is any change at all.
 */
const textOrder = [...device, release, ...service, interval];
/**
 * Differs from the text in one place: the release date comes after the three service dates instead
 * of before them.
 */
const summaryOrder = [...device, ...service, release, interval];

/**
 * Makes text of a recorded value and empties what is missing: 5 becomes "5", while "-", null and
 * undefined become "". A 0 stays "0", because only null and undefined fall back.
 */
const known = (value?: MeterDeviceInfo['digits'] | null) =>
  value === '-' ? '' : String(value ?? '');

/** The next verification may have come in a looser form, such as "1.2.2030" or "01/02/2030". */
const looseDate = (text: string) =>
  parseDate(
    text
      .split(/\D+/)
      .map((part) => part.padStart(2, '0'))
      .join('.'),
  );

/** Dates that the company doesn't know are "-" or the like. */
const knownDate = (text?: string | null) => (text && looseDate(text) ? text : '');

/**
 * Counts full years, so 01.02.2020 to 01.02.2026 gives "6" and a day less gives "5". The order of
 * the two dates doesn't matter. If either can't be read, the result is empty.
 */
export function getCalibrationInterval(last: string, next: string) {
  // Both dates go to parseDate as they stand, without the padding that looseDate does first.
  const [from, to] = [parseDate(last), parseDate(next)];
  return from && to ? String(Math.abs(to.diff(from, 'year'))) : '';
}

/**
 * Brings a record into the shape of the form, with empty text for what isn't known. An empty
 * object gives empty fields throughout, which dataOf relies on while no meter is chosen. The
 * manufacturer is the exception to known: a "-" stays there and passes as filled in.
 */
function dataOfMeter(meter: Partial<MeterDeviceInfo>): MeterData {
  // Both dates are cleaned before the object is built, since the interval is derived from them. It
  // comes from the record alone: typing another date later doesn't recount it.
  const verification_date = knownDate(meter.verification_date);
  const verification_period = knownDate(meter.verification_period);
  return {
    model: known(meter.model),
    number: known(meter.number),
    manufacturer: meter.manufacturer ?? '',
    digits: known(meter.digits),
    release_date: knownDate(meter.release_date),
    installed_date: knownDate(meter.installed_date),
    verification_date,
    verification_period,
    calibration_interval: getCalibrationInterval(verification_date, verification_period),
  };
}

/**
 * The common start of the form and of the topic's methods. An object without devices gives an
 * empty list of meters, and isKnown tells that apart from devices that haven't been loaded yet.
 */
function dataOf(value: ChangeOfMeter, { object, store }: TopicContext) {
  const { meterDevices } = store.settings;
  const meters = meterDevices?.find(({ id }) => sameId(id, object?.id))?.meters ?? [];
  const withId = (wanted: Id) => meters.find(({ id }) => sameId(id, wanted));
  const prefilled = withId(value.prefilledMeterId);
  // A prefilled meter wins over a picked one. If its id isn't among the meters of this object, the
  // customer's own pick counts.
  const meter = prefilled ?? withId(value.meterId);
  const saved = dataOfMeter(meter ?? {});
  // Changes are spread last, so an emptied field overrides the record: digits "5" with a typed ""
  // gives "".
  return {
    isKnown: !!meterDevices,
    meters,
    meter,
    isPrefilled: !!prefilled,
    saved,
    data: { ...saved, ...value.changes },
  };
}

/**
 * Takes the merged data, so a typed date is also compared with dates that are only on record. Each
 * entry is a message, or false or undefined if nothing is wrong. Comparisons are skipped when one
 * of the two dates is missing or unreadable, and equal dates pass.
 */
function dateErrors(data: MeterData): Errors {
  const released = parseDate(data.release_date);
  const installed = parseDate(data.installed_date);
  const verified = parseDate(data.verification_date);
  // Only this date is read loosely: "1/2/2027" is split at the slashes, padded and read as
  // 01.02.2027.
  const due = looseDate(data.verification_period);
  // An empty date passes, so none of the dates is required.
  const notPast = (text: string) => !!text && !checkDate(text).result && 'Некорректная дата';
  // A date's own form is checked before its relation to others, and the first message wins. With
  // release on 01.03.2019 and installation on 01.02.2019, the message stands at the release date
  // and not at the installation. The next verification doesn't go through notPast and may lie far
  // ahead, such as 01.02.2099.
  return {
    release_date:
      notPast(data.release_date) ||
      (!!installed &&
        !!released?.isAfter(installed) &&
        'Дата выпуска не может быть позже даты установки'),
    installed_date: notPast(data.installed_date),
    verification_date:
      notPast(data.verification_date) ||
      (!!due &&
        !!verified?.isAfter(due) &&
        'Дата последней поверки не может быть позже даты следующей поверки') ||
      (!!released &&
        !!verified?.isBefore(released) &&
        'Дата последней поверки не может быть раньше даты выпуска'),
    verification_period: !!data.verification_period && !due && 'Некорректная дата',
  };
}

/** Corrections to the passport of a meter. */
export const meterData: Topic<ChangeOfMeter> = {
  initial: { prefilledMeterId: '', meterId: '', changes: {} },
  Form: MeterForm,
  hasFields: (value, context) => dataOf(value, context).meters.length > 0,

  // Goes from the general to the particular: without a meter, or without any change, that one
  // message is returned and the fields aren't checked.
  check(value, context) {
    const { meter, data, saved } = dataOf(value, context);
    if (!meter) return { meterId: REQUIRED };
    // Typing a value and then restoring the recorded one counts as no change, because the values
    // are compared and not the keys in changes.
    if (!changesOf(textOrder, data, saved).length) {
      return { changes: NOTHING_CHANGED };
    }
    // The whole passport is checked and not just the changed fields, so a manufacturer that is
    // missing on record has to be added whatever else was corrected. The messages get paths such
    // as "changes.manufacturer", where the fields look for them.
    return errorsAt('changes', {
      manufacturer: !data.manufacturer && REQUIRED,
      ...dateErrors(data),
    });
  },

  // The heading shows the number as corrected, so the id has to say which meter is meant: with
  // 0042 changed to 0043 it reads "Счетчик №0043" and "Идентификатор: 5".
  text(value, context) {
    const { meter, data, saved } = dataOf(value, context);
    return [
      ' ',
      `Счетчик №${data.number}`,
      `Идентификатор: ${meter?.id}`,
      'Изменяемые данные по прибору учета: ',
      ...linesOf(changesOf(textOrder, data, saved)),
    ];
  },

  summary(value, context) {
    const { data, saved } = dataOf(value, context);
    return [
      {
        header: 'Изменяемые данные прибора учета',
        rows: changesOf(summaryOrder, data, saved),
      },
    ];
  },

  slots: () => [
    { name: 'Документы по приборам учёта', required: true },
    { ...identityDocument, required: false },
  ],
  extraSlot: 'optional',
};

/**
 * Name and number make the title, and a missing one is dropped together with its space.
 */
const meterOption = ({ id, name, number, service, code }: MeterDeviceInfo) => ({
  ...buildMeterItem({ id, number, service, code }),
  title: [name, number].filter(Boolean).join(' '),
});

/**
 * Picking another meter empties the changes, since they were typed over the former one. The
 * passport fields are keyed by the meter's id, so their own state starts anew as well. A prefilled
 * meter can't be exchanged.
 */
function MeterForm({ form, context }: TopicFormProps<ChangeOfMeter>) {
  const { isKnown, meters, meter, isPrefilled, data } = dataOf(form.value, context);
  return (
    <OnRecord
      isKnown={isKnown}
      load={fetchMeterDevices}
      empty={!meters.length && 'У вас нет ни одного счётчика в этом объекте'}
    >
      <InputPicker
        {...form.field('meterId')}
        title="Счетчик"
        placeholder="Выберите счетчик"
        data={meters.map(meterOption)}
        value={meter && meterOption(meter)}
        onChange={({ id }) => form.change({ meterId: id, changes: {} })}
        disabled={isPrefilled}
      />
      {meter && (
        <>
          <WarningBlock text={ONLY_CHANGES} />
          <WarningBlock
            important
            text="Данные о счетчике содержатся в Паспорте прибора учета, Акте установки прибора учета и Акте поверки прибора учета"
          />
          <NothingChanged {...form.field('changes')} />
          <PassportFields key={meter.id} form={overRecord(form.part('changes'), data)} />
        </>
      )}
    </OnRecord>
  );
}

/**
 * Works on the merged data as if it were a complete passport. Catalogue hits for model and maker
 * are offered below their fields.
 */
function PassportFields({ form }: { form: FormPart<MeterData> }) {
  const { value: data, change } = form;
  // Remembers the last values taken from the catalogue, starting with those at hand. Typing
  // changes the data but not this state, so the two differ until a hit is chosen.
  const [chosen, setChosen] = useState({ model: data.model, maker: data.manufacturer });
  const { models = [] } = useDeviceCatalogue(data.model, chosen.model) ?? {};
  const { makers = [] } = useDeviceCatalogue(data.manufacturer, chosen.maker) ?? {};

  // A hit for a model brings its manufacturer along and sets both fields. A hit for a manufacturer
  // leaves the model as it is typed. State and form are set to the same values, so that they agree
  // again after a choice.
  const choose = (maker: string, model = data.model) => {
    setChosen({ model, maker });
    change({ model, manufacturer: maker });
  };

  const wrong = dateErrors(data);
  /** Dates are checked against each other: a message goes as soon as they agree. */
  const date = (name: keyof MeterData) => {
    const { error, ...field } = form.text(name);
    // The form's error decides whether there is a message, and the rules on the current data
    // decide which one. Mending one date can thus clear the message at another.
    return { ...field, error: (error && wrong[name]) || undefined };
  };

  return (
    <>
      <InputText
        {...form.text('model')}
        title="Модель"
        info="В поле «Модель» вам необходимо записать модель установленного прибора учёта на услуге, например СГВ-15"
        placeholder="Введите модель ПУ"
      />
      <DeviceHits
        title="Выберите модель из списка:"
        hits={models.map(({ model_descr, manufacturer_descr }) => ({
          name: model_descr,
          choose: () => choose(manufacturer_descr, model_descr),
        }))}
      />
      <InputText
        {...form.text('number')}
        title="Серийный номер"
        info="В поле «Серийный номер» вы должны записать значение серийного номера установленного прибора учёта, например 436564920"
        placeholder="Введите серийный номер ПУ"
        maxLength={30}
      />
      <InputText {...form.text('manufacturer')} title="Производитель" required multiline />
      <DeviceHits
        title="Выберите производителя из списка:"
        hits={makers.map((name) => ({ name, choose: () => choose(name) }))}
      />
      <InputDigits
        {...form.text('digits')}
        title="Значность"
        info="Техническая характеристика счётчика, отображающая количество знаков до запятой при сдаче показаний"
        placeholder="Введите значность ПУ"
      />
      <InputDate
        {...date('release_date')}
        title="Дата выпуска"
        info="В поле «Дата выпуска» вы должны записать дату выпуска установленного прибора учёта, например 01.01.2020"
        placeholder="Введите дату выпуска ПУ"
      />
      <InputDate
        {...date('installed_date')}
        title="Дата установки"
        placeholder="Введите дату установки ПУ"
      />
      <InputDate
        {...date('verification_date')}
        title="Дата последней поверки"
        info="В поле «Дата последней поверки» вы должны записать дату последней поверки по прибору учёта, например 01.02.2020"
        placeholder="Введите дату последней поверки ПУ"
      />
      <InputText
        {...date('verification_period')}
        title="Дата следующей поверки"
        placeholder="Введите дату следующей поверки ПУ"
      />
      <InputDigits
        {...form.text('calibration_interval')}
        title="Периодичность поверки"
        info="Промежуток времени как часто требует поверка ПУ в годах"
        placeholder="Введите периодичность поверки"
        maxLength={3}
      />
    </>
  );
}
