/*
 * Asks for corrected meter readings, one block for each meter, and warns at once about what a
 * reading entails. The form first waits for the account's meters and their history, which
 * loadReadings puts into the store. Each block then gets its choices from choicesFor, which leaves
 * out meters taken by other blocks, and its warnings from compare and warningsOf. All input goes
 * back into the shared list of blocks, so a choice in one block narrows the others.
 */
import { ErrorField } from '#/components/form/ErrorField';
import { FormGroup } from '#/components/form/FormGroup';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { sameId } from '#/core/api/endpoint';
import type { MeterDevice } from '#/core/api/records';
import { typedDecimal } from '#/core/decimals';
import { ask } from '#/platform/dialog';
import { useAppDispatch } from '#/store/store';
import { AddRow } from '../AddRow';
import type { TopicFormProps } from '../topic';
import { type Block, choicesFor, compare, emptyBlock, mayAdd, warningsOf } from './blocks';
import { loadReadings } from './loadReadings';

/**
 * Names just the part of the value used here, as newReadings.ts imports this component and not the
 * reverse.
 */
type Props = TopicFormProps<{ blocks: Block[] }>;

export function NewReadingsForm(props: Props) {
  const { form, context } = props;
  const { account, store } = context;
  const dispatch = useAppDispatch();
  const { blocks } = form.value;
  // Undefined until the store has an entry for this account.
  const meters = store.account.meterDevices[account.id];
  // Before the sign-in nothing is known of the account.
  const isKnown = account.id !== '';
  // A missing entry counts as loading, so the form doesn't claim that there are no meters before
  // the request has begun. For an unknown account that would mean waiting without end, hence
  // isKnown.
  const isLoading =
    isKnown &&
    [meters, store.statistics.metersValues[account.id]].some((entry) => !entry || entry.isLoading);

  // Loading comes before the error, so an entry that is being fetched again shows progress. A
  // failed history doesn't block the form: the former reading then appears as "-".
  if (isLoading) return <Loading />;
  if (meters?.isError) {
    return (
      <Message
        text="Не удалось загрузить счетчики"
        onRetry={() => dispatch(loadReadings(context))}
      />
    );
  }
  return (
    <>
      <HeaderBlock title="Данные для перерасчета" />
      {blocks.map((_, index) => (
        <MeterBlock key={index} index={index} {...props} />
      ))}
      {mayAdd(blocks, context) && (
        <AddRow
          title="Добавить услугу"
          onPress={() => form.change({ blocks: [...blocks, emptyBlock] })}
        />
      )}
    </>
  );
}

const meterOption = ({ id, number }: MeterDevice) => ({ id, title: number });

function MeterBlock({ form, context, index }: Props & { index: number }) {
  const { blocks } = form.value;
  const part = form.part('blocks').part(index);
  const { service, meterId } = part.value;
  const choices = choicesFor(blocks, index, context);
  // Empty until a service is chosen, and limited to meters that no other block has.
  const meters = choices.metersOf(service);
  const chosen = meters.find(({ id }) => sameId(id, meterId));
  // Undefined while no meter is chosen, which keeps the fields for the readings hidden.
  const comparison = compare(part.value, context);
  // A further service can be taken away instead of being filled in.
  const required = index === 0;
  // Choosing a service also selects its first free meter, so a service with one meter needs no
  // second choice. The question about a higher reading waits for the blur, so that no dialog
  // interrupts the typing.
  return (
    <FormGroup
      title={`Услуга ${index + 1}`}
      onDelete={required ? undefined : () => form.change({ blocks: blocks.toSpliced(index, 1) })}
    >
      <InputPicker
        {...part.field('service')}
        title="Услуга"
        required={required}
        placeholder="Выберите услугу"
        data={choices.services}
        value={service}
        onChange={(name) =>
          part.change({ service: name, meterId: choices.metersOf(name)[0]?.id ?? '' })
        }
        empty="У этого лицевого счета нет счетчиков"
      />
      <InputPicker
        {...part.field('meterId')}
        title="Счетчик"
        required={required}
        placeholder="Выберите счетчик"
        data={meters.map(meterOption)}
        value={chosen && meterOption(chosen)}
        onChange={({ id }) => part.change({ meterId: id })}
      />
      {comparison && (
        <>
          <InputText
            title="Предыдущие показания"
            value={comparison.formerWithUnit}
            onChangeText={() => {}}
            editable={false}
          />
          <InputText
            {...part.text('reading')}
            title="Новые показания"
            required={required}
            placeholder="Введите новые показания"
            keyboardType="decimal-pad"
            onChangeText={(text) => part.change({ reading: typedDecimal(text) })}
            onBlur={() => comparison.isHigher && explainHigher()}
          />
          {warningsOf(comparison).map((text) => (
            <ErrorField key={text} text={text} />
          ))}
        </>
      )}
    </FormGroup>
  );
}

/**
 * Just informs: neither answer alters the reading, and check goes on refusing a higher one.
 */
async function explainHigher() {
  const title = 'Некорректные показания для перерасчета';
  const answer = await ask({
    title,
    text: 'Вы хотите выполнить перерасчет по показаниям выше предыдущих?',
    buttons: ['Нет', 'Да'],
  });
  // An answer other than "Да" ends the talk; the second dialog tells where higher readings belong.
  if (answer !== 'Да') return;
  await ask({
    title,
    text: 'Для перерасчета передайте показания в период с 15 по 25 число любым удобным для Вас способом',
    buttons: ['OK'],
  });
}
