/*
 * Takes the text of an appeal, preceded by a choice of error summary where the occasion needs one.
 * MessageField is the shared input behind it, bound to the form's message; the summary step reuses
 * it without a title as a comment.
 */
import { InputPicker } from '#/components/form/InputPicker';
import { InputText } from '#/components/form/InputText';
import { type Appeal, type Occasion, writtenText } from './appeal';
import { needsErrorSummary } from './appealChecks';
import type { FormPart } from './formPart';

/**
 * Plain strings, so the chosen wording itself is what the form stores.
 */
const errorSummaries = [
  'Указанный лицевой счет уже зарегистрирован',
  'Проверьте правильность ввода номера лицевого счета',
  'Проверьте правильность ввода фамилии',
  'Пользователь с таким номером телефона или email уже существует',
  'Проверьте правильность ввода номера лицевого счета и фамилии',
];

const LONGEST = 65_000;

interface Props {
  form: FormPart<Appeal>;
  occasion: Occasion;
}

/** A free text; before the sign-in the app has written it, and the customer may complete it. */
export const TextStep = ({ form, occasion }: Props) => (
  <>
    {needsErrorSummary(occasion) && (
      <InputPicker
        {...form.field('errorSummary')}
        title="Краткое содержание ошибки"
        placeholder="Выберите краткое содержание ошибки"
        required
        data={errorSummaries}
        value={form.value.errorSummary}
        onChange={(errorSummary) => form.change({ errorSummary })}
      />
    )}
    <MessageField
      form={form}
      title="Текст обращения"
      required
      {...(occasion.attempt && { value: writtenText(form.value), editable: false })}
    />
  </>
);

interface MessageProps {
  form: FormPart<Appeal>;
  title?: string;
  required?: boolean;
  /**
   * Replaces the form's own text. Leave it out when not needed: an explicit undefined would still
   * override the bound value.
   */
  value?: string;
  editable?: boolean;
}

/**
 * The passed props are spread last, so they win over the bound field. That is how an appeal with
 * an attempt shows its composed text, locked against editing.
 */
export const MessageField = ({ form, ...props }: MessageProps) => (
  <InputText
    {...form.text('message')}
    aria-label={props.title ?? 'Комментарий'}
    placeholder="Введите Ваш вопрос"
    multiline
    maxLength={LONGEST}
    style={{ minHeight: 150, maxHeight: 380 }}
    {...props}
  />
);
