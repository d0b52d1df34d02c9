/*
 * Lets someone who could not sign in write an appeal about it. The failed attempt is read from the
 * auth state and prefills the form, sorted by whether a phone, an email or an account number had
 * been tried. Topic and reason are fixed by the attempt and shown by name from the built-in
 * catalogue. On submit the typed values are laid over the attempt and sent through useLetter,
 * whose outcome then replaces the form with the closing page.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ErrorField } from '#/components/form/ErrorField';
import { InputBranch } from '#/components/form/InputBranch';
import { InputPicker } from '#/components/form/InputPicker';
import { InputDigits, InputEmail, InputPhoneNumber, InputText } from '#/components/form/InputText';
import { ReadOnlyField } from '#/components/form/ReadOnlyField';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { PolicyCheckBox } from '#/components/page/PolicyLink';
import { KvApi } from '#/core/api/KvApi';
import { phoneOf } from '#/core/phone';
import { minLength, personName, phone, type Rules, required } from '#/core/validation';
import { useAppSelector } from '#/store/store';
import { findReason } from './appeal';
import { answerableEmail } from './appealChecks';
import { builtInCatalogue } from './builtInCatalogue';
import { LETTER_CONSENT, LetterText } from './LetterFields';
import { SentPage } from './SentPage';
import { useLetter } from './useLetter';

const EMPTY = 'Это поле не может быть пустым';

/**
 * Keys match the names in the form's values. The patronymic has to look like a name if given but
 * may be left empty, unlike surname and name, which put the required check first.
 */
const rules: Rules = {
  surname: [required(EMPTY), ...personName],
  name: [required(EMPTY), ...personName],
  patronymic: personName,
  branch_code: [required('Вы не выбрали регион')],
  phone: [required('Вы не указали телефон'), phone()],
  email: [required('Вы не указали электронную почту'), answerableEmail()],
  account_number: [required('Вы не указали номер лиц. счета'), minLength(7, 'Минимум 7 символов')],
  category_code: [required('Вы не указали тему обрашения')],
  subcategory_code: [required('Вы не указали причину обращения')],
  message: [required('Вы не указали текст обращения')],
};

/**
 * The ids are compared with way_communications of the attempt; a value that is not in this list
 * shows as nothing chosen.
 */
const answers = [{ id: 'email', title: 'E-mail' }];

/** An appeal of a household that could not sign in: about that, and without files. */
export function StrangerLetter() {
  // Without a stored attempt the form still opens, with its fields empty.
  const attempt = useAppSelector((state) => state.auth.ticketWithoutAuthParams) ?? {};
  const { send, outcome } = useLetter();
  // Starts ticked; taking the tick away disables the send button.
  const [isAgreed, setAgreed] = useState(true);

  const { category_code = '', subcategory_code = '', account_number: tried } = attempt;
  // Gives only the names to show. What is sent are the codes, which the form holds as values of
  // their own.
  const { category, reason } = findReason(builtInCatalogue, category_code, subcategory_code);
  // What they tried to sign in with may be a phone or an address.
  const triedPhone = tried?.startsWith('+7') ? phoneOf(tried) : undefined;
  // Looked at only when no phone was recognised, so at most one of the two is set. An entry like
  // 1234567 has neither "+7" in front nor an "@", so it counts as an account number.
  const triedEmail = !triedPhone && tried?.includes('@') ? tried : undefined;

  // What was tried takes precedence over the phone or email stored with the attempt. If it was one
  // of those, the account number starts empty and has to be typed, since the rules require it with
  // at least 7 characters.
  const form = useForm({
    values: {
      surname: attempt.surname ?? '',
      name: attempt.name ?? '',
      patronymic: attempt.patronymic ?? '',
      branch_code: attempt.branch_code ?? '',
      phone: triedPhone ?? attempt.phone ?? '',
      email: triedEmail ?? attempt.email ?? '',
      way_communications: attempt.way_communications ?? '',
      account_number: triedPhone || triedEmail ? '' : (tried ?? ''),
      category_code,
      subcategory_code,
      message: '',
    },
    rules,
    // The typed values come last and win over the attempt, while fields of the attempt that the
    // form does not show are still sent. An account number corrected here therefore replaces the
    // one that was tried.
    onSubmit: (typed) => {
      const letter = { ...attempt, ...typed };
      return send(letter, () => KvApi.createTicketWithoutAuth(letter));
    },
  });
  const { values, errors } = form;

  // Stands after all hooks, because the outcome appears between renders and an earlier return
  // would change the hooks that run.
  if (outcome) return <SentPage {...outcome} />;

  return (
    <FormPage
      buttons={
        <>
          {Object.keys(errors).length > 0 && <ErrorField text="Ошибка ввода данных" />}
          <Button title="Отправить" disabled={!isAgreed} onPress={form.submit} />
        </>
      }
    >
      <InputText
        {...form.text('surname')}
        title="Фамилия"
        placeholder="Введите фамилию"
        required
        autoCapitalize="words"
      />
      <InputText
        {...form.text('name')}
        title="Имя"
        placeholder="Введите имя"
        required
        autoCapitalize="words"
      />
      <InputText
        {...form.text('patronymic')}
        title="Отчество"
        placeholder="Введите отчество (если есть)"
        autoCapitalize="words"
      />
      <InputBranch
        {...form.field('branch_code')}
        title="Ваш регион"
        placeholder="Выберите регион"
        required
        value={values.branch_code}
        onValueChange={({ code }) => form.change({ branch_code: code })}
      />
      <InputPhoneNumber {...form.text('phone')} title="Телефон" required />
      <InputEmail {...form.text('email')} title="E-mail" required />
      <InputPicker
        title="Предпочтительный способ связи"
        placeholder="Выберите предпочтительный способ связи"
        required
        data={answers}
        value={answers.find(({ id }) => id === values.way_communications)}
        onChange={({ id }) => form.change({ way_communications: id })}
      />
      <InputDigits
        {...form.text('account_number')}
        title="Лицевой счет"
        placeholder="Введите номер лиц. счета"
        required
        maxLength={20}
      />
      <ReadOnlyField
        {...form.field('category_code')}
        title="Тема обращения"
        required
        value={category?.name ?? ''}
      />
      <ReadOnlyField
        {...form.field('subcategory_code')}
        title="Причина обращения"
        required
        value={reason?.name ?? ''}
      />
      <LetterText {...form.text('message')} />
      <View style={styles.consent}>
        <PolicyCheckBox value={isAgreed} onValueChange={setAgreed} title={LETTER_CONSENT} />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({
  consent: { marginTop: 24 },
});
