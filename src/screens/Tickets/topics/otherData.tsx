/*
 * Takes a change described in the customer's own words and hands this one message on to the check,
 * the text and the summary without altering it.
 */
import { InputText } from '#/components/form/InputText';
import { HeaderBlock } from '#/components/form/InputTitle';
import { REQUIRED } from '#/core/identityRules';
import { identityDocument, type Topic } from './topic';

const HEADER = 'Изменяемые данные';

/** A change of the account's data that no other topic is for. */
export const otherData: Topic<{ message: string }> = {
  initial: { message: '' },

  Form: ({ form }) => (
    <>
      <HeaderBlock title={HEADER} />
      <InputText
        {...form.text('message')}
        title="Данные для изменения"
        required
        multiline
        placeholder="Введите данные"
      />
    </>
  ),

  // Only the empty string is refused; otherwise the value is `false`, which stands for no error.
  check: ({ message }) => ({ message: !message && REQUIRED }),
  text: ({ message }) => [' ', `${HEADER}: ${message}`],
  // The row needs no title because the header of the block already says what it is.
  summary: ({ message }) => [{ header: HEADER, rows: [{ value: message }] }],
  slots: () => [identityDocument, { name: 'Документы, подтверждающие изменения' }],
  extraSlot: 'optional',
};
