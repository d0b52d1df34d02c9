/*
 * Shows the fields that fit the refund as chosen so far. Keeping the money needs just a
 * confirmation; otherwise the type of refund leads either to a search for payments or to a sum of
 * the customer's own. Within the latter, the source of the money decides whether an account
 * number, a list of services or a destination is asked for. All parts write to the same form
 * value, so what a hidden field holds isn't cleared by hiding it.
 */
import { StyleSheet } from 'react-native';
import { FormSwitch } from '#/components/form/FormSwitch';
import { InputRadioGroup } from '#/components/form/InputChoice';
import { InputDecimal } from '#/components/form/InputDecimal';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { ReadOnlyField } from '#/components/form/ReadOnlyField';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { PageRow } from '#/components/rows/PageRow';
import { layout } from '#/components/style/theme';
import type { TopicFormProps } from '../topic';
import { PaymentSearch } from './PaymentSearch';
import {
  destinations,
  destinationTitle,
  KEEP,
  OWN_SUM,
  PAYMENTS,
  type Refund,
  sources,
  THIS_ACCOUNT,
  UNREGISTERED,
} from './refundRules';
import { ServiceSumList, useServicePicker } from './ServiceSumFields';
import { servicesOf } from './services';

type Props = TopicFormProps<Refund>;

export function RefundForm(props: Props) {
  const { form } = props;
  const { direction, refundType } = form.value;
  // Any other direction, even one not chosen yet, goes on to the refund fields.
  if (direction === KEEP) return <Agreement />;
  return (
    <>
      <HeaderBlock title="Возврат средств" />
      <InputPicker
        {...form.field('refundType')}
        title="Тип возврата"
        required
        placeholder="Выберите тип возврата"
        data={[PAYMENTS, OWN_SUM]}
        value={refundType}
        // All messages belong to the former type.
        onChange={(type) => form.change({ ...form.value, refundType: type })}
      />
      {refundType === PAYMENTS && <PaymentSearch {...props} />}
      {refundType === OWN_SUM && <OwnSum {...props} />}
      {!!refundType && (
        <InputText
          {...form.text('fio')}
          title="Получатель (ФИО)"
          required
          placeholder="Введите ФИО получателя"
          autoCapitalize="words"
        />
      )}
    </>
  );
}

const Agreement = () => (
  <>
    <ReadOnlyField title="Действие с денежными средствами" value={KEEP} />
    <WarningBlock
      text={`Уважаемый клиент, Вы выбрали действие "${KEEP}". Пожалуйста, подтвердите.`}
    />
  </>
);

/**
 * The money may come from this account or from another source. Only an unregistered account needs
 * its number typed, and only this account can be split by services.
 */
function OwnSum({ form, context }: Props) {
  const { refundFrom, refundTo, specificServices } = form.value;
  // Governs three parts: the switch for services and their list appear only for this account, the
  // destination only for another source. The switch may still be on when the source changes, so
  // the list depends on both.
  const isHere = refundFrom === THIS_ACCOUNT;
  return (
    <>
      <InputRadioGroup
        title="Возврат денежных средств"
        required
        options={sources}
        value={refundFrom}
        onChange={(source) => form.change({ refundFrom: source })}
      />
      {refundFrom === UNREGISTERED && (
        <InputText
          {...form.text('refundAccount')}
          title="Номер лицевого счёта"
          required
          placeholder="Введите номер лицевого счёта"
          keyboardType="number-pad"
        />
      )}
      {isHere && (
        <PageRow
          title={BY_SERVICES}
          isLastElement
          right={
            <FormSwitch
              label={BY_SERVICES}
              value={specificServices}
              onValueChange={(isOn) => form.change({ specificServices: isOn })}
            />
          }
          style={styles.row}
        />
      )}
      {isHere && specificServices ? (
        <Services form={form} context={context} />
      ) : (
        <InputDecimal
          {...form.text('refundSum')}
          title={SUM}
          required
          placeholder="0.00"
          places={2}
        />
      )}
      {!isHere && (
        <InputRadioGroup
          {...form.field('refundTo')}
          title={destinationTitle(context)}
          required
          options={destinations(context)}
          value={refundTo}
          onChange={(destination) => form.change({ refundTo: destination })}
        />
      )}
    </>
  );
}

/**
 * These texts stand below the component that uses them. That works because they are read when it
 * renders, after the whole module has run.
 */
const BY_SERVICES = 'Выбрать конкретные услуги, с которых вернуть средства, и внести суммы';
const SUM = 'Сумма возврата, р.';

/**
 * A component of its own, so that the hook for the balance runs only while the list of services is
 * shown.
 */
function Services({ form, context }: Pick<Props, 'form' | 'context'>) {
  const picker = useServicePicker(context.account.id);
  // Single rows are edited through their part of the form, whereas adding or deleting one replaces
  // the whole list through onChange. A new row can be added only when the last has both a service
  // and a sum.
  return (
    <ServiceSumList
      form={form.part('transferServices')}
      onChange={(transferServices) => form.change({ transferServices })}
      title="Услуга"
      picker={picker}
      services={servicesOf(context, context.account.id)}
      serviceTitle="Услуга, с которой возвращать"
      sumTitle={SUM}
      required
      addsWhenFilled
    />
  );
}

/**
 * The negative margin cancels the page's side padding, so the row reaches the edges.
 */
const styles = StyleSheet.create({
  row: { marginTop: 8, marginHorizontal: -layout.PAGE_PADDING },
});
