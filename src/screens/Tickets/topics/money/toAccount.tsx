/*
 * Describes the ticket that moves an overpayment from the account it was opened for to another of
 * the customer's accounts, or to one typed in by hand. TransferForm writes into a single Transfer
 * value, and check, text and summary read that same value. Most branches hang on targetOf: with an
 * account found in the context the chosen principle counts, without one the typed number and
 * branch do. The sums for the receiving side matter just when the money is split by services, and
 * then both totals have to agree.
 */
import { StyleSheet, Text } from 'react-native';
import { InputBranch } from '#/components/form/InputBranch';
import { InputRadioGroup } from '#/components/form/InputChoice';
import { InputField } from '#/components/form/InputField';
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { ReadOnlyField } from '#/components/form/ReadOnlyField';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { colors, fonts } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Branch } from '#/core/api/records';
import { checkRequiredFields } from '#/core/identityRules';
import { moneyInput } from '#/core/money';
import { ask } from '#/platform/dialog';
import { objectOfAccount } from '#/store/slices/account';
import { listErrors } from '../../formPart';
import type { SummaryRow, Topic, TopicContext, TopicFormProps } from '../topic';
import { OwnersOnly, ServiceSumList, useServicePicker } from './ServiceSumFields';
import {
  codeOf,
  emptySum,
  kopecksIn,
  type Service,
  type ServiceSum,
  serviceBy,
  servicesOf,
  totalOf,
  withSums,
} from './services';

/**
 * These two texts are the radio options, the stored value of principle and words of the ticket
 * text at once, so a change of wording shows up in all three places.
 */
const PROPORTIONALLY = 'Распределить пропорционально';
const BY_SERVICES = 'Распределить по услугам';

interface Transfer {
  account_transfer: ServiceSum[];
  /** Where the money goes: one of the customer's accounts, or `OTHER`. */
  account: Id | null;
  /**
   * Holds one of the two texts above; comparisons go against BY_SERVICES, so another text would be
   * treated like the proportional split.
   */
  principle: string;
  /**
   * Starts with one empty row even for the proportional split, so read it through sumsTo, which
   * leaves it out there.
   */
  account_transfer_to: ServiceSum[];
  /**
   * Required, like otherBranch, just while account is OTHER.
   */
  otherAccountNumber: string;
  otherBranch: Branch | null;
}

/**
 * Stands in the place of an id in the picker and in the stored value, so it must differ from every
 * real account id.
 */
const OTHER = 'other';

/**
 * Gives undefined for OTHER as well as for an id that the context's accounts don't contain;
 * callers take undefined as the case without a known target.
 */
const targetOf = ({ account }: Transfer, { accounts }: TopicContext) =>
  accounts.find(({ id }) => sameId(id, account));

/**
 * Joins the rows with the services of the source account, so that text and summary can name the
 * service and not just its id.
 */
const sumsFrom = ({ account_transfer }: Transfer, context: TopicContext) =>
  withSums(account_transfer, servicesOf(context, context.account.id));

/**
 * An empty list for the proportional split keeps service lines for the target out of both the text
 * and the summary.
 */
const sumsTo = ({ principle, account, account_transfer_to }: Transfer, context: TopicContext) =>
  principle === BY_SERVICES
    ? withSums(account_transfer_to, servicesOf(context, account ?? ''))
    : [];

/** What is taken from one account has to arrive on the other. */
const wrongTotal = ({ account_transfer, account_transfer_to }: Transfer) =>
  totalOf(account_transfer_to) !== totalOf(account_transfer) && 'Некорректная сумма для перевода';

/** A sum may stay empty; the service then isn't named. */
const exceeds = ({ service_transfer, sum }: ServiceSum, services: Service[]) => {
  // The empty object lets the destructuring work while no service is chosen; available is then
  // undefined and no limit applies, since withoutService reports that row.
  const { available } = serviceBy(services, service_transfer) ?? {};
  // The limit itself is allowed: with 15000 available, a sum of 15000 kopecks passes and one of
  // 15001 doesn't.
  const isTooMuch = sum !== '' && available !== undefined && kopecksIn(sum) > available;
  return isTooMuch && 'Значение не может быть больше переплаты';
};

/**
 * Catches an empty choice as well as a service that the given account doesn't have.
 */
const withoutService = ({ service_transfer }: ServiceSum, services: Service[]) =>
  !serviceBy(services, service_transfer) && 'Выберите услугу';

/**
 * The numbering runs over the list handed in: two sums become "Услуга 1/2" and "Услуга 2/2".
 */
const serviceRows = (sums: ReturnType<typeof withSums>): SummaryRow[] =>
  sums.map(({ service, sum }, index) => ({
    title: `Услуга ${index + 1}/${sums.length}`,
    value: `${service?.name} ${sum} р.`,
  }));

/** What was overpaid on one account is put on another one. */
export const toAccount: Topic<Transfer> = {
  initial: {
    account_transfer: [emptySum],
    account: null,
    principle: PROPORTIONALLY,
    account_transfer_to: [emptySum],
    otherAccountNumber: '',
    otherBranch: null,
  },

  Form: TransferForm,

  // Collects the messages under the names of the fields they belong to; false stands for a field
  // without an error.
  check(value, context) {
    const { account_transfer, account_transfer_to, account, principle } = value;
    const services = servicesOf(context, context.account.id);
    // The receiving rows are checked just for a known target. With OTHER they aren't on the
    // screen, so an error there could not be corrected.
    const isByServices = !!targetOf(value, context) && principle === BY_SERVICES;
    // The account is still null in an untouched form, and the empty string takes its place in the
    // lookup.
    const services_to = servicesOf(context, account ?? '');
    // Spreading false adds no keys, so the conditional groups below disappear when their case
    // doesn't apply.
    return {
      ...listErrors(
        'account_transfer',
        account_transfer.map((row) => ({
          service_transfer: withoutService(row, services),
          sum: exceeds(row, services),
        })),
      ),
      account: !account && 'Выберите лицевой счёт',
      ...(account === OTHER && checkRequiredFields(value, ['otherAccountNumber', 'otherBranch'])),
      ...(isByServices && {
        ...listErrors(
          'account_transfer_to',
          account_transfer_to.map((row) => ({
            service_transfer: withoutService(row, services_to),
          })),
        ),
        allSum: wrongTotal(value),
      }),
    };
  },

  textPlace: 'beforeStatus',
  // Writes the source, its services and the total first, then the target, and last the receiving
  // services if the split is by services.
  text(value, context) {
    const target = targetOf(value, context);
    return [
      ' ',
      // The office knows this line by its Latin "c".
      `Номер лицевого счёта c которого переносить: ${context.account.number}`,
      ...sumsFrom(value, context).map(
        ({ service, sum }) => `Перевод с услуги ${codeOf(service)} в размере: ${sum} руб.`,
      ),
      `Всего средств, доступных к переносу: ${moneyInput(totalOf(value.account_transfer))}р.`,
      ...(target
        ? [
            `Принцип распределения: ${value.principle}`,
            `Номер лицевого счёта на который переносить: ${target.number}`,
          ]
        : [
            'Лицевой счёт: другой',
            `Номер лицевого счёта на который переносить: ${value.otherAccountNumber}`,
            `Филиал лицевого счёта: ${value.otherBranch?.title}`,
          ]),
      ...sumsTo(value, context).map(
        ({ service, sum }) => `Перевод на услугу ${codeOf(service)} в размере: ${sum} руб.`,
      ),
    ];
  },

  summary(value, context) {
    const target = targetOf(value, context);
    // Both groups of the summary share this total: what leaves one account arrives on the other,
    // and check compares the two sums when they are entered separately.
    const total = { title: 'Всего', value: `${moneyInput(totalOf(value.account_transfer))} р.` };
    // The branch row has false as its value when there is a target, the principle row when there
    // is none, so the two never carry a text together.
    return [
      {
        header: 'Перенос денежных средств с лицевого счета',
        rows: [
          { title: 'Номер лицевого счета', value: context.account.number },
          total,
          ...serviceRows(sumsFrom(value, context)),
        ],
      },
      {
        header: 'Перенос денежных средств на лицевой счет',
        rows: [
          { title: 'Номер лицевого счета', value: target?.number ?? value.otherAccountNumber },
          { title: 'Филиал', value: !target && value.otherBranch?.title },
          total,
          { title: 'Принцип распределения', value: !!target && value.principle },
          ...serviceRows(sumsTo(value, context)),
        ],
      },
    ];
  },

  slots: () => [
    { name: 'Паспорт лица, совершившего платёж (2-3 страница)', required: true },
    { name: 'Чек об оплате', required: true },
  ],
  extraSlot: 'none',
};

/**
 * A function declaration is hoisted, which lets toAccount above name it as its Form; a const at
 * this place would not be initialised yet.
 */
function TransferForm({ form, context }: TopicFormProps<Transfer>) {
  const { value } = form;
  const target = targetOf(value, context);
  // This picker belongs to the source account. The one for the target sits in TargetServices,
  // because a hook can't be called conditionally and the target may be missing.
  const picker = useServicePicker(context.account.id, 'Нет услуг с переплатой');
  const services = servicesOf(context, context.account.id);

  // The receiving rows name services of the chosen account, so they can't outlive a change of it;
  // the customer is asked before they are dropped.
  const chooseAccount = async (account: Id) => {
    // A single row with a service or a sum is enough to count as filled; the initial empty row
    // isn't.
    const isFilled = value.account_transfer_to.some(
      ({ service_transfer, sum }) => service_transfer || sum,
    );
    // With nothing to lose the dialog is skipped. An answer other than "Да" leaves account and
    // rows as they were.
    const isSure =
      !isFilled ||
      (await ask({
        title: 'Вы уверены, что хотите поменять ЛС?',
        text: 'Все введенные данные по этому ЛС будут утеряны',
        buttons: ['Да', 'Отмена'],
        destructive: 'Да',
      })) === 'Да';
    // Both fields go into one change, so the new account is never combined with rows of the former
    // one.
    if (isSure) form.change({ account, account_transfer_to: [emptySum] });
  };

  // The source account is left out of the targets, and services without an overpayment aren't
  // offered. Keying TargetServices by the target's id makes React mount it anew for another
  // account, so no picker state is carried over.
  return (
    <>
      <ServiceSumList
        form={form.part('account_transfer')}
        onChange={(account_transfer) => form.change({ account_transfer })}
        title="Перенос"
        picker={picker}
        services={services}
        isOffered={({ available }) => available > 0}
        serviceTitle="Услуга"
        sumTitle="Сумма перевода, р."
        errorOf={(row) => exceeds(row, services)}
      />
      <Total>{moneyInput(totalOf(value.account_transfer))}</Total>
      <InputPicker
        {...form.field('account')}
        title="Лицевой счет, на который переносить"
        required
        placeholder="Выберите лицевой счёт"
        data={[
          ...context.accounts
            .filter(({ id }) => !sameId(id, context.account.id))
            .map(({ id, number }) => ({ id, title: number })),
          { id: OTHER, title: 'Другой лицевой счёт' },
        ]}
        value={
          value.account === OTHER
            ? { id: OTHER, title: 'Другой лицевой счет' }
            : target && { id: target.id, title: target.number }
        }
        onChange={({ id }) => chooseAccount(id)}
      />
      {value.account === OTHER && (
        <>
          <InputText
            {...form.text('otherAccountNumber')}
            title="Лицевой счёт"
            required
            placeholder="Укажите лицевой счёт"
            keyboardType="number-pad"
          />
          <InputBranch
            {...form.field('otherBranch')}
            title="Филиал"
            required
            placeholder="Выберите филиал"
            value={value.otherBranch?.code ?? ''}
            onValueChange={(otherBranch) => form.change({ otherBranch })}
          />
          <WarningBlock text="Проверьте номер лицевого счёта и если всё верно то продолжите заполнение формы" />
        </>
      )}
      {target && (
        <ReadOnlyField
          title="Адрес объекта"
          value={objectOfAccount(context.store.account.objects, target.id)?.address ?? ''}
        />
      )}
      {value.account !== OTHER && (
        <InputRadioGroup
          title="Принцип распределения"
          options={[PROPORTIONALLY, BY_SERVICES]}
          value={value.principle}
          onChange={(principle) => form.change({ principle })}
        />
      )}
      {target && value.principle === BY_SERVICES && (
        <TargetServices key={target.id} form={form} context={context} accountId={target.id} />
      )}
      <OwnersOnly />
    </>
  );
}

interface TargetProps extends Pick<TopicFormProps<Transfer>, 'form' | 'context'> {
  /**
   * Comes from the account that targetOf found, so it is neither null nor OTHER here.
   */
  accountId: Id;
}

/**
 * Mounted just for a known target with the split by services, which is why it can call its picker
 * hook without a condition.
 */
function TargetServices({ form, context, accountId }: TargetProps) {
  // Both lists are needed for the line below them, which shows what is assigned so far against
  // what is taken, as in 100/150.
  const { account_transfer, account_transfer_to } = form.value;
  const picker = useServicePicker(accountId, 'На лицевом счете нет услуг');
  // No value is stored under allSum; it is the key under which check puts the message about
  // differing totals.
  const { error, fieldRef } = form.field('allSum');
  return (
    <>
      <ServiceSumList
        form={form.part('account_transfer_to')}
        onChange={(sums) => form.change({ account_transfer_to: sums })}
        title="Перенос"
        picker={picker}
        services={servicesOf(context, accountId)}
        serviceTitle="Услуга"
        sumTitle="Сумма перевода, р."
      />
      <InputField
        fieldRef={fieldRef}
        // Depends on all sums: it goes as soon as they agree.
        error={(error && wrongTotal(form.value)) || undefined}
        containerStyle={styles.sums}
      >
        <Total>
          {`${moneyInput(totalOf(account_transfer_to))}/${moneyInput(totalOf(account_transfer))}`}
        </Total>
      </InputField>
    </>
  );
}

/** The sum is an element of its own, or it would stand still where a browser translates the page. */
const Total = ({ children }: { children: string }) => (
  <Text style={styles.total}>
    Всего: <Text>{children}</Text> р.
  </Text>
);

const styles = StyleSheet.create({
  total: { ...fonts.FONT_B17S, marginTop: 8, color: colors.SIGNAL_BLACK, textAlign: 'right' },
  sums: { marginTop: 0 },
});
