/*
 * Asks what is to happen to the customer's money. Keeping it and paying it back are stored in the
 * form as chosen, while the two transfers belong to other ticket reasons and lead there once the
 * customer agrees.
 */
import { InputRadioGroup } from '#/components/form/InputChoice';
import { ask } from '#/platform/dialog';
import type { TopicFormProps } from '../topic';
import { KEEP, PAY_BACK, type Refund } from './refundRules';

/** Wishes that other reasons fulfil. */
const redirects: Partial<Record<string, { code: string; text: string }>> = {
  'Перенести на другие услуги': {
    code: 'transfer_funds_services',
    text: 'Вы выбрали перенос на другие услуги, поэтому причина обращения будет изменена на «Перенос денежных средств между услугами»',
  },
  'Перенести на другой лицевой счёт': {
    code: 'transfer_funds_accounts',
    text: 'Вы выбрали перенос на другой лицевой счёт, поэтому причина обращения будет изменена на «Перенос денежных средств между лицевыми счетами»',
  },
};

export function RefundChoice({ form, changeReason }: TopicFormProps<Refund>) {
  const choose = async (direction: string) => {
    const redirect = redirects[direction];
    // For a transfer the form is set to KEEP before the question is asked. If the customer
    // cancels, that remains, and the form never holds a direction it has no fields for.
    form.change({ direction: redirect ? KEEP : direction });
    if (!redirect) return;
    const answer = await ask({
      title: 'Изменение причины обращения',
      text: redirect.text,
      buttons: ['Отмена', 'Продолжить'],
    });
    if (answer === 'Продолжить') {
      changeReason({ category: 'operations_personal_account', code: redirect.code });
    }
  };

  return (
    <InputRadioGroup
      title="Предлагаем оставить денежные средства в счет будущих платежей, перенести на другой лицевой счет или другую услугу в данном лицевом счете"
      options={[KEEP, ...Object.keys(redirects), PAY_BACK]}
      value={form.value.direction}
      onChange={choose}
    />
  );
}
