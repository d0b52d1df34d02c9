/*
 * Lets the customer settle what an appeal is about: the account, the topic, its reason and, where
 * the choice offers any, a service. The values live in the form given from outside. Account number
 * and service are written straight into it, while topic and reason are handed to onChoose, so that
 * the parent decides what else changes with them. A reason with an entry in the redirects goes
 * through a dialog first and may end in onRedirect instead.
 */
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { ReadOnlyField } from '#/components/form/ReadOnlyField';
import { WarningBlock } from '#/components/messages/WarningBlock';
import type { AccountObject, TicketCategory } from '#/core/api/records';
import { ask } from '#/platform/dialog';
import { type Appeal, accountsIn, type Occasion, serviceOf, servicesFor } from './appeal';
import type { FormPart } from './formPart';
import type { Reason } from './topics/topic';

interface Props {
  form: FormPart<Appeal>;
  occasion: Occasion;
  object?: AccountObject;
  /** The page before has settled topic and reason. */
  isLocked: boolean;
  /**
   * A newly picked topic comes with a null reason, since reasons are listed per topic and the old
   * one belongs to another list.
   */
  onChoose: (chosen: { category: TicketCategory; reason: TicketCategory | null }) => void;
  /**
   * Called instead of onChoose, and only after the customer has agreed in the dialog.
   */
  onRedirect: (reason: Reason) => void;
}

/**
 * The whole entry travels with the option, so onChange gets the full category back without looking
 * it up by id.
 */
const option = (entry: TicketCategory) => ({ id: entry.id, title: entry.name, entry });

/** Reasons whose wish is fulfilled by another one. */
const redirects: Partial<Record<string, { text: string; button: string; to: Reason }>> = {
  recalculation_sale_object: {
    text: 'Уважаемый клиент, Перерасчет по смене собственника будет произведен автоматически после того, как будет выполнена смена собственника. Необходимо подать заявку на смену собственника.',
    button: 'Сменить собственника',
    to: { category: 'contractual_work', code: 'opening_personal_account' },
  },
};

export function ReasonStep({ form, occasion, object, isLocked, onChoose, onRedirect }: Props) {
  const { category, reason } = form.value;
  const { categories, subcategories } = occasion.catalogue;
  // Depends on the topic and reason in the form; without a result the service picker is not drawn.
  const services = servicesFor(occasion, form.value);
  const service = serviceOf(occasion, form.value);

  // Picking recalculation_sale_object opens a dialog. Its second button leads to
  // opening_personal_account in contractual_work; cancelling calls neither callback, so the form
  // keeps the reason it had.
  const chooseReason = async (chosen: TicketCategory) => {
    const redirect = redirects[chosen.code];
    // The reason picker is drawn only under a topic, so this mainly assures the compiler that
    // onChoose gets one.
    if (!category) return;
    if (!redirect) return onChoose({ category, reason: chosen });
    const { text, button, to } = redirect;
    // The answer is compared with the button's own label, so any other answer, "Отмена" included,
    // counts as a refusal.
    if ((await ask({ text, buttons: ['Отмена', button] })) === button) onRedirect(to);
  };

  return (
    <>
      <AccountOfAppeal form={form} occasion={occasion} object={object} />
      <InputPicker
        {...form.field('category')}
        title="Тема обращения"
        placeholder="Выберите тему обращения"
        required
        disabled={isLocked}
        data={categories.map(option)}
        value={category && option(category)}
        onChange={({ entry }) => onChoose({ category: entry, reason: null })}
      />
      {category && (
        <InputPicker
          {...form.field('reason')}
          title="Причина обращения"
          placeholder="Выберите причину обращения"
          required
          disabled={isLocked}
          data={(subcategories[category.code] ?? []).map(option)}
          value={reason && option(reason)}
          onChange={({ entry }) => chooseReason(entry)}
        />
      )}
      {services && (
        <InputPicker
          {...form.field('service')}
          title={services.name}
          placeholder={services.placeholder}
          required
          data={services.list.map(({ code, name }) => ({ id: code, title: name }))}
          value={service && { id: service.code, title: service.name }}
          onChange={(chosen) => form.change({ service: chosen })}
        />
      )}
    </>
  );
}

/**
 * Without known accounts the number is typed in; otherwise the one already in the form is shown
 * read-only. Entities see a contract number and get neither the warning nor the address.
 */
function AccountOfAppeal({ form, occasion, object }: Pick<Props, 'form' | 'occasion' | 'object'>) {
  const { isEntity } = occasion;
  const { number } = form.value.account;
  const accounts = accountsIn(occasion);

  // Typing also empties the account id, so that a number entered by hand is never paired with the
  // id of some other account.
  if (accounts.length === 0) {
    return (
      <InputText
        {...form.field('account')}
        title={isEntity ? 'Номер договора' : 'Лицевой счет объекта'}
        placeholder={isEntity ? 'Введите номер договора' : 'Введите лицевой счет'}
        required
        keyboardType="number-pad"
        maxLength={20}
        value={number}
        onChangeText={(text) => form.change({ account: { id: '', number: text } })}
      />
    );
  }
  // The warning makes sense only where there was a choice: with two accounts it appears, with one
  // it does not.
  return (
    <>
      {!isEntity && accounts.length > 1 && (
        <WarningBlock text="Обращение будет создано по выбранному лицевому счету" />
      )}
      <ReadOnlyField
        {...form.field('account')}
        title={isEntity ? 'Номер договора' : 'Лицевой счёт'}
        value={number}
      />
      {!isEntity && !!object?.address && (
        <ReadOnlyField title="Адрес объекта" value={object.address} />
      )}
    </>
  );
}
