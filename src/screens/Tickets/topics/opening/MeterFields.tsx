/*
 * Draws the fields of one meter and writes the answers into the part of the form that it is given.
 * The tariff decides how many readings are asked for, and the supply decides whether a tariff can
 * be picked and how many decimal places a reading has. A change of tariff goes into the form
 * together with empty readings, so that no number typed for one tariff ends up under another.
 */
import { FormGroup } from '#/components/form/FormGroup';
import { InputDate } from '#/components/form/InputDate';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import type { FormPart } from '../../formPart';
import { type Meter, noReadings, tariffNames, tariffs } from './meter';
import { type Supply, supplies } from './supplies';

interface Props {
  form: FormPart<Meter>;
  /**
   * Has to be the very object from supplies: the tariff picker is shown by comparing identity, so
   * a copy of electricity would hide it.
   */
  supply: Supply;
  number: number;
  /**
   * The form gives this only while there is more than one meter.
   */
  onDelete?: () => void;
}

export function MeterFields({ form, supply, number, onDelete }: Props) {
  const { type_metering_device } = form.value;
  // Without the picker a new meter keeps the tariff of emptyMeter, Однотарифный, and so asks for
  // t1 alone.
  return (
    <FormGroup title={`Прибор ${number}`} onDelete={onDelete}>
      <InputText
        {...form.text('model_metering_device')}
        title="Модель прибора учета"
        required
        placeholder="Введите модель прибора учета"
        maxLength={30}
      />
      {supply === supplies.electricity && (
        <InputPicker
          title="Тип прибора учета"
          required
          placeholder="Выберите тип прибора учета"
          data={tariffNames}
          value={type_metering_device}
          onChange={(tariff) => form.change({ type_metering_device: tariff, ...noReadings })}
        />
      )}
      <InputText
        {...form.text('number_metering_device')}
        title="Номер прибора учета"
        required
        placeholder="Введите номер прибора учета"
        maxLength={30}
      />
      <InputText
        {...form.text('location_metering_device')}
        title="Расположение прибора учета"
        required
        placeholder="В каком помещении расположен счетчик?"
        maxLength={30}
      />
      <InputDate {...form.text('installed_date')} title="Дата выпуска" />
      <InputDate {...form.text('verification_period')} title="Дата последней поверки" />
      <InputDate {...form.text('date_next_verification')} title="Дата очередной поверки" />
      {tariffs[type_metering_device].map(({ name, code, word }) => (
        <InputDecimal
          key={name}
          {...form.text(name)}
          title={word ? code : 'Текущие показания прибора учета'}
          required
          placeholder="Введите текущие показания прибора учета"
          places={supply.places}
        />
      ))}
    </FormGroup>
  );
}
