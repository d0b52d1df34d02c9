/*
 * Draws the questions for opening an account: the property first, then its owners, then a block of
 * meters for each supply that the property gets. The answers live in one form value, and the
 * sections keep no state of their own: they read the value, decide by it what to show, and hand
 * changes back through the form. Answers that limit one another, such as region, property type and
 * contracts, are changed in one call. Owners and meters are lists, and each entry gets a part of
 * the form narrowed to its index.
 */
import { Text } from 'react-native';
import { InputBranch } from '#/components/form/InputBranch';
import { InputYesNo } from '#/components/form/InputChoice';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { InputDigits, InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { ask } from '#/platform/dialog';
import { AddRow } from '../AddRow';
import type { TopicFormProps } from '../topic';
import { MeterFields } from './MeterFields';
import { emptyMeter } from './meter';
import { OwnerFields } from './OwnerFields';
import { emptyOwner } from './owner';
import {
  contractsFor,
  contractsIn,
  grounds,
  hasOtherOwners,
  isHouse,
  isRented,
  isSupplied,
  mayHaveFarm,
  type Opening,
  propertyTypes,
  purposesOf,
  regionOf,
} from './property';
import { type SupplyName, supplies, supplyNames } from './supplies';

type Props = TopicFormProps<Opening>;

/**
 * The blocks of meters follow the order of supplyNames, not the order in which contracts were
 * picked. A supply that is no longer asked for loses its block, but nothing here removes its
 * meters from the form value.
 */
export function OpeningForm(props: Props) {
  return (
    <>
      <Property {...props} />
      <Owners {...props} />
      {supplyNames
        .filter((name) => isSupplied(props.form.value, name))
        .map((name) => (
          <Metering key={name} name={name} {...props} />
        ))}
    </>
  );
}

function Property({ form, context }: Props) {
  const { value } = form;

  /** Region, type and contracts have to go together. */
  const changeKind = (changed: Partial<Opening>) => {
    // The rules below have to see the value as it will be: on a change of type, value itself still
    // holds the old one.
    const next = { ...value, ...changed };
    const offered = contractsIn(regionOf(next, context));
    const kept = contractsFor(next);
    // Only contracts dropped by contractsFor lead to the message: with three picked and one kept,
    // 1 < 3 shows it. Those that the region doesn't offer are dropped without a word.
    if (kept.length < next.contract_types.length) {
      ask({
        title: 'Ошибка',
        text: 'К сожалению, при типе недвижимости Земельный участок существует возможность подключения договора только по Энергоснабжению',
      });
    }
    // The filtered list comes after the spread, so it wins over contract_types in changed. A
    // contract stays only if it passes both limits. The change doesn't wait for the message to be
    // answered.
    form.change({
      ...changed,
      contract_types: kept.filter((contract) => offered.includes(contract)),
    });
  };

  /** One of the two is enough, so a change of either takes both messages away. */
  const changePlace = (changed: Partial<Opening>) =>
    form.change({
      address: value.address,
      cadastral_number: value.cadastral_number,
      ...changed,
    });

  // Shared by two pickers: a house may have several purposes, another property one. The form value
  // holds a list in both cases, so the single picker reads its first entry and wraps its choice in
  // an array.
  const purposes = {
    ...form.field('direction_electricity_consumption'),
    title: 'Направление потребления электроэнергии',
    required: true,
    placeholder: 'Выберите направление потребления электроэнергии',
    data: purposesOf(value),
  };
  const changePurposes = (chosen: string[]) =>
    form.change({ direction_electricity_consumption: chosen });

  // Some answers change a second one. A new type empties the purposes of electricity, as those on
  // offer depend on the value. A ground that counts as rented turns applicant_owner off: true &&
  // !true gives false, while an answer of no stays no. Handlers written after a spread win over
  // any in it, so address and cadastral number go through changePlace, the latter stripped of all
  // but digits, colons and hyphens: '63:01 a' becomes '63:01'.
  return (
    <>
      <InputBranch
        {...form.field('region')}
        title="Регион"
        placeholder="Регион"
        required
        value={regionOf(value, context)?.code ?? ''}
        onValueChange={(region) => changeKind({ region })}
      />
      <InputPicker
        {...form.field('type')}
        title="Тип объекта недвижимости"
        required
        placeholder="Выберите тип объекта недвижимости"
        data={propertyTypes}
        value={value.type}
        onChange={(type) => changeKind({ type, direction_electricity_consumption: [] })}
      />
      <InputPicker
        {...form.field('contract_types')}
        title="Тип договора"
        required
        placeholder="Выберите один или несколько типов договоров"
        multiple
        data={contractsIn(regionOf(value, context))}
        value={value.contract_types}
        onChange={(contract_types) => changeKind({ contract_types })}
      />
      <InputText
        {...form.text('address')}
        title="Адрес"
        placeholder="Введите адрес"
        onChangeText={(address) => changePlace({ address })}
      />
      <InputText
        {...form.text('cadastral_number')}
        title="Кадастровый номер"
        placeholder="Введите кадастровый номер"
        keyboardType="numbers-and-punctuation"
        onChangeText={(text) => changePlace({ cadastral_number: text.replace(/[^\d:-]/g, '') })}
      />
      <InputDecimal
        {...form.text('total_area')}
        title="Общая площадь, м²"
        required
        placeholder="Введите общую площадь"
        places={3}
      />
      {isHouse(value) && (
        <InputDecimal
          {...form.text('land_area')}
          title="Площадь земельного участка, не занятого жилым домом и надворными постройками, м²"
          required
          placeholder="Введите площадь земельного участка"
          places={3}
        />
      )}
      <InputDigits
        {...form.text('number_rooms')}
        title="Количество комнат"
        required
        placeholder="Введите кол-во комнат"
        maxLength={3}
      />
      <InputPicker
        {...form.field('reason_object')}
        title="Основание пользования объектом"
        required
        placeholder="Выберите основание пользования объектом"
        data={grounds}
        value={value.reason_object}
        onChange={(reason_object) =>
          form.change({
            reason_object,
            applicant_owner: value.applicant_owner && !isRented({ ...value, reason_object }),
          })
        }
      />
      {isRented(value) && (
        <>
          <InputText
            {...form.text('fullname_legal_entity')}
            title="Введите полное наименование собственника"
            required
            placeholder="Введите полное наименование собственника"
            maxLength={100}
          />
          <InputDigits
            {...form.text('inn')}
            title="ИНН (юр лица)"
            placeholder="Введите ИНН (юр лица)"
            maxLength={10}
          />
        </>
      )}
      {isSupplied(value, 'electricity') &&
        (isHouse(value) ? (
          <InputPicker
            {...purposes}
            multiple
            value={value.direction_electricity_consumption}
            onChange={changePurposes}
          />
        ) : (
          <InputPicker
            {...purposes}
            value={value.direction_electricity_consumption[0]}
            onChange={(purpose) => changePurposes([purpose])}
          />
        ))}
      <InputDigits
        {...form.text('number_registered')}
        title="Количество зарегистрированных"
        required
        placeholder="Введите количество зарегистрированных"
      />
      <InputDigits
        {...form.text('number_temporary_residents')}
        title="Количество временно проживающих"
        placeholder="Введите количество временно проживающих"
      />
    </>
  );
}

/**
 * Answering that there is a single owner cuts the list to its first entry: of three owners the
 * second and third are lost, and a later no leaves just the one. The question about the applicant
 * is disabled while the property is rented, in step with the ground picker in Property, which sets
 * it to false.
 */
function Owners({ form }: Props) {
  const { value } = form;
  const { owners, one_owner } = value;
  const list = form.part('owners');
  // An owner can be deleted only while there are others, so deleting never leaves the list empty.
  // toSpliced and the spread build new arrays and leave the one in the form value untouched.
  return (
    <>
      <InputYesNo
        title="Заявитель является собственником объекта недвижимости?"
        value={value.applicant_owner}
        onChange={(applicant_owner) => form.change({ applicant_owner })}
        disabled={isRented(value)}
      />
      <InputYesNo
        title="Единственный собственник?"
        value={one_owner}
        onChange={(isOnly) =>
          form.change({ one_owner: isOnly, owners: isOnly ? owners.slice(0, 1) : owners })
        }
      />
      {hasOtherOwners(value) && (
        <>
          <HeaderBlock title="Данные обо всех собственниках объекта недвижимости" />
          {owners.map((_, index) => (
            <OwnerFields
              key={index}
              form={list.part(index)}
              number={index + 1}
              onDelete={
                owners.length > 1
                  ? () => form.change({ owners: owners.toSpliced(index, 1) })
                  : undefined
              }
            />
          ))}
          {!one_owner && (
            <AddRow
              title="Добавить собственника"
              onPress={() => form.change({ owners: [...owners, emptyOwner] })}
            />
          )}
        </>
      )}
    </>
  );
}

function Metering({ form, name, emptySlot }: Props & { name: SupplyName }) {
  const supply = supplies[name];
  // Changes made through this part reach only the named supply; the other supplies keep their own
  // answer and meters.
  const part = form.part('metering').part(name);
  const { isMetered, meters } = part.value;
  const list = part.part('meters');
  // The farm questions stand in the block of electricity but write to the whole form, since their
  // fields lie beside metering in the value, not inside it. The unit is shown only once a power is
  // typed.
  return (
    <>
      <HeaderBlock title={supply.header} />
      {name === 'electricity' && mayHaveFarm(form.value) && (
        <>
          <InputText
            {...form.text('types_number_farm_animals_birds')}
            title="Виды и количество сельскохозяйственных животных и птиц"
            placeholder="Введите виды и количество сельскохозяйственных животных и птиц"
            multiline
            maxLength={100}
          />
          <InputDecimal
            {...form.text('power_devices_used')}
            title="Мощность применяемых устройств"
            placeholder="Введите мощность применяемых устройств"
            maxLength={100}
            places={3}
            right={!!form.value.power_devices_used && <Text>Вт</Text>}
          />
        </>
      )}
      <InputYesNo
        title={supply.question}
        value={isMetered}
        onChange={(answer) => {
          // What was attached says that there can't be a meter.
          if (answer && !isMetered) emptySlot(name);
          // Only the answer is changed: a no hides the meters and keeps them, so a later yes shows
          // what was typed before. Pressing yes again doesn't empty the slot, as isMetered is
          // already true.
          part.change({ isMetered: answer });
        }}
      />
      {isMetered && (
        <>
          {meters.map((_, index) => (
            <MeterFields
              key={index}
              form={list.part(index)}
              supply={supply}
              number={index + 1}
              onDelete={
                meters.length > 1
                  ? () => part.change({ meters: meters.toSpliced(index, 1) })
                  : undefined
              }
            />
          ))}
          <AddRow
            title="Добавить прибор учета"
            onPress={() => part.change({ meters: [...meters, emptyMeter] })}
          />
        </>
      )}
    </>
  );
}
