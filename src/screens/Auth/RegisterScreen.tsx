/*
 * Registers a customer in up to three steps on one screen: the form, a code from a message and the
 * success page. The same function sends the data both times, first without a code and then with
 * it, and the answer decides which step follows. The form's values live here through all steps, so
 * the code step can send them again and a failure can return to them. Fields, rules and texts
 * depend on the client type. Once an account exists, the customer is asked about saving it, and
 * then the session is handed to the store.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ErrorField } from '#/components/form/ErrorField';
import { InputBranch } from '#/components/form/InputBranch';
import { InputCheckBox } from '#/components/form/InputChoice';
import { InputPhoneNumber, InputText, NewPassword } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { PolicyCheckBox } from '#/components/page/PolicyLink';
import { AppealSent } from '#/components/sheets/AppealSent';
import { inks } from '#/components/style/theme';
import { isConnectionFailure } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { applyMask, PHONE_PATTERN } from '#/core/masks';
import { NavigationService } from '#/core/NavigationService';
import { openErrorPage } from '#/screens/Start/start';
import { signedIn } from '#/store/session';
import type { SavedUserAccount } from '#/store/slices/user';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { CodeStep } from './CodeStep';
import { RegistrationSuccess } from './RegistrationSuccess';
import { emptyRegistration, type Registration, register } from './registration';
import { registrationFields } from './registrationFields';
import { registrationRules } from './registrationRules';
import { offerToSave } from './signIn';
import { useHelp } from './signInHelp';

/**
 * Fields that aren't listed here get a plain InputText.
 */
const inputs: Partial<Record<keyof Registration, typeof InputText>> = {
  phone: InputPhoneNumber,
  password: NewPassword,
  password_confirmation: NewPassword,
};

const codeTexts = {
  individual: {
    text: 'Введите смс-код, полученный от KORVILAN',
    title: 'Код с телефона',
    placeholder: 'Введите код из СМС',
    hint: 'На Ваш телефон отправлено СМС сообщение с кодом для входа в личный кабинет.',
  },
  entity: {
    text: 'На указанный Вами Email выслан код для подтверждения регистрации',
    title: 'Проверочный код из электронного письма',
    placeholder: 'Введите код из электронного письма',
    hint: 'На Вашу электронную почту отправлено письмо с кодом для входа в личный кабинет.',
  },
};

/** One form for both client kinds; a code from a message confirms it. */
export function RegisterScreen() {
  const dispatch = useAppDispatch();
  const { clientType, isEntity } = useAppSelector((state) => state.main);
  // Either a name of a step or the registered account itself, which stands for the success page.
  // With 'code' and 'data' ruled out, what is left must be the account, and its login can be read.
  const [step, setStep] = useState<'data' | 'code' | SavedUserAccount>('data');
  // One list drives the form's fields, the drawn inputs and the check for completeness, so a field
  // added there appears in all three.
  const fields = registrationFields[clientType];

  const form = useForm({
    values: emptyRegistration,
    fields: fields.map(({ name }) => name),
    rules: registrationRules(isEntity),
    // The arrow is needed: send is declared further down and can't be read yet while the form is
    // being set up. It also passes just the typed data, so the first request goes without a code.
    onSubmit: (typed) => send(typed),
  });
  const { values, errors } = form;
  const { account_number, surname, branch_code, email, phone } = values;

  const help = useHelp('reg', {
    branch_code,
    describe: (region) =>
      `Данные, указанные при регистрации: л/с ${account_number}, фамилия: ${surname}, регион: ${region}, email: ${email}, телефон: ${applyMask(PHONE_PATTERN, phone)}`,
  });

  /** Whatever goes wrong, also with the code, leads back to the filled form. */
  const send = async (typed: Registration, code?: string): Promise<void> => {
    // The type is what the thunk made by register resolves to. It may be empty, which means that
    // the server still waits for a code.
    let registered: Awaited<ReturnType<ReturnType<typeof register>>>;
    try {
      registered = await withLoading(() => dispatch(register(typed, code)));
    } catch (error) {
      // Comes before the error is dealt with, so that a refusal of the code also shows on the form
      // and not on the code step.
      setStep('data');
      // A lost connection says nothing about the data, so it opens the error page and returns
      // before the refusal is counted towards the offer of help or marked on the form.
      if (isConnectionFailure(error)) return openErrorPage('RegisterError', error);
      help.countRefusal(error, {
        account_number,
        surname,
        email,
        phone,
        login_type: 'account',
      });
      return form.refuse(error);
    }
    // Without an account the code step opens and the function ends. With one, the success page is
    // set before the question about saving, so it no longer shows the form while the answer is
    // awaited.
    setStep(registered?.account ?? 'code');
    if (!registered) return;
    // Registered is registered: whoever cancels the question goes on too.
    const remembered = await dispatch(offerToSave(registered.account));
    // Has to wait for offerToSave, because the session takes the account as it comes back from
    // that question, not as the server registered it.
    dispatch(signedIn({ token: registered.token, account: remembered }));
  };

  if (step === 'code') {
    // An organisation confirms its email, an individual the phone. Resending and verifying share
    // this object, so both concern the same contact.
    const contact = isEntity
      ? ({ type: 'email', contact: email } as const)
      : ({ type: 'phone', contact: phone } as const);
    // The hint is taken out of the texts because it is wrapped below with the warning and the time
    // limit; the rest goes to CodeStep unchanged.
    const { hint, ...texts } = codeTexts[clientType];
    return (
      <CodeStep
        {...texts}
        hint={
          <>
            {hint}
            {'\n'}
            <Text style={styles.warning}>Никому не сообщайте его!</Text>
            {'\n'}Срок действия кода - <Text style={styles.accent}>10 минут</Text>
          </>
        }
        button="Далее"
        onResend={() => KvApi.refreshRegisterContactCode(contact)}
        verify={(code) => KvApi.verifyRegisterContact({ ...contact, code })}
        onVerified={(code) => send(values, code)}
        onBack={() => setStep('data')}
      />
    );
  }

  // The login is passed on for organisations only. Individuals see their email and phone instead.
  if (step !== 'data') {
    return (
      <RegistrationSuccess
        email={email}
        login={isEntity ? step.login : undefined}
        number={phone}
        button="Войти"
        onPress={() => NavigationService.navigate('WelcomeSlider')}
      />
    );
  }

  // Optional fields may stay empty, while an empty string in any other keeps the button disabled.
  // This looks only at whether something is there; the rules judge the content on submit. Consent
  // is required separately, the subscription isn't.
  const isFilled = fields.every(({ name, isOptional }) => isOptional || values[name]);
  return (
    <FormPage
      buttons={
        <>
          {Object.keys(errors).length > 0 && <ErrorField text="Ошибка ввода данных" />}
          <Button title="Далее" disabled={!isFilled || !values.consent} onPress={form.submit} />
          {help.isOffered && <Button inverted title="Помощь с регистрацией" onPress={help.open} />}
        </>
      }
    >
      {fields.map(({ name, hint, dropped, isOptional, ...texts }) => {
        // The region is picked from a list and yields an object, of which the form keeps the code.
        // It therefore can't go through the text inputs below.
        if (name === 'branch_code') {
          return (
            <InputBranch
              key={name}
              {...texts}
              required
              value={branch_code}
              onValueChange={({ code }) => form.change({ branch_code: code })}
              {...form.field('branch_code')}
              description={hint}
            />
          );
        }
        const Input = inputs[name] ?? InputText;
        // Unwanted characters are removed before the form sees the text: if dropped were /\D/g,
        // "12-3" would arrive as "123". The handler below must come after the spread field, or the
        // field's own one would replace it. The hint gives way while the field has an error.
        const field = form.text(name);
        return (
          <Input
            key={name}
            {...texts}
            {...field}
            onChangeText={(text) => field.onChangeText(dropped ? text.replace(dropped, '') : text)}
            required={!isOptional}
            description={errors[name] ? undefined : hint}
          />
        );
      })}
      <View style={styles.boxes}>
        <PolicyCheckBox
          value={values.consent}
          onValueChange={(consent) => form.change({ consent })}
          title='Я предоставляю персональные данные и соглашаюсь с обработкой моих персональных данных АО "Корвилан" в соответствии с'
        />
        {!isEntity && (
          <InputCheckBox
            value={values.subscription}
            onValueChange={(subscription) => form.change({ subscription })}
            title="Я согласен получать электронную квитанцию взамен бумажной на указанный адрес электронной почты"
          />
        )}
      </View>
      <AppealSent />
    </FormPage>
  );
}

const styles = StyleSheet.create({
  boxes: { gap: 16, marginTop: 24 },
  warning: { fontWeight: '700', textTransform: 'uppercase' },
  accent: { color: inks.ORANGE },
});
