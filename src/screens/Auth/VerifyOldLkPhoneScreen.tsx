/*
 * Confirms a customer's phone in two steps and then finishes a sign-in that was left waiting for
 * it. The step object in state decides which field is asked for and validated, which text and
 * button are shown, and whether submitting requests a code or checks one. The phone and the code
 * are sent together with the credentials held in the store, and the token that comes back is
 * dispatched with signedIn before letIn ends the flow. A refusal either leaves the step as it is,
 * returns to the phone or leads to the login page.
 */
import { useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { CodeConfirmation } from '#/components/form/CodeConfirmation';
import { InputPhoneNumber } from '#/components/form/InputText';
import { useForm } from '#/components/form/useForm';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { colors, fonts } from '#/components/style/theme';
import { failureOf } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import type { Credentials } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { digitsOf } from '#/core/phone';
import { required } from '#/core/validation';
import { letIn, signedIn } from '#/store/session';
import { verifyOldLkPhoneData } from '#/store/slices/auth';
import { useAppDispatch, useAppSelector } from '#/store/store';

const phoneStep = {
  field: 'phone',
  text: 'Вы ранее были зарегистрированы в старом личном кабинете, для подтверждения регистрации в новом, просим ввести номер телефона.',
  button: 'Получить код',
} as const;

const codeStep = {
  field: 'verify_code',
  text: 'Введите код из SMS для подтверждения телефона. \nСрок действия кода - 10 минут',
  button: 'Подтвердить телефон',
} as const;

/** The number turned out to be another account's. */
const otherPhoneStep = { ...phoneStep, button: codeStep.button } as const;

const rules = {
  phone: [required('Введите телефон!')],
  verify_code: [required('Введите код подтверждения!')],
};

/** Customers of the former personal account confirm a phone once before they are let in. */
export function VerifyOldLkPhoneScreen() {
  const dispatch = useAppDispatch();
  // Followed live from the store, unlike the account below, which useState keeps as it was on the
  // first render.
  const credentials = useAppSelector((state) => state.auth.needVerifyPhoneData);
  // The sign-in that opened this page, whatever another browser tab does meanwhile.
  const [account] = useState(useAppSelector((state) => state.user.currentAccount));
  // Steps are compared by identity, so these constants must be passed as they are: a copy of
  // codeStep would count as a phone step.
  const [step, setStep] = useState<typeof phoneStep | typeof codeStep | typeof otherPhoneStep>(
    phoneStep,
  );
  const isCodeSent = step === codeStep;

  // The form gets the field and the rule of the current step alone, so a code that is still empty
  // can't hold up the request for it.
  const form = useForm({
    values: { phone: '', verify_code: '' },
    fields: [step.field],
    rules: { [step.field]: rules[step.field] },
    onSubmit: () => (isCodeSent ? confirm() : sendCode()),
  });

  /** Without the country's 7. */
  const phone = digitsOf(form.values.phone).slice(1);

  // A rejected request skips setStep, so the customer stays on the phone field with the number
  // still in the form and can submit again.
  const sendCode = async () => {
    await withLoading(() => KvApi.sendVerifyOldLkPhoneCode({ phone }));
    // Only now: under the overlay the field for the code could not take the focus.
    setStep(codeStep);
  };

  const confirm = async () => {
    const { verify_code } = form.values;
    try {
      // The sign-in that opened this page has left the credentials.
      const data = { ...(credentials as Credentials), phone, verify_code };
      const token = await withLoading(() => dispatch(verifyOldLkPhoneData(data)));
      // Comes before letIn, so the token and the account are in the store by the time that the
      // customer is let in.
      dispatch(signedIn({ token, account }));
    } catch (error) {
      const { code } = failureOf(error);
      if (code === 'client_not_found') NavigationService.navigate('Login');
      if (code === 'contact_already_main') {
        // The old code went with the refused number; the next code step has to open with an empty
        // field. The phone stays, ready to be corrected.
        form.change({ verify_code: '' });
        setStep(otherPhoneStep);
      }
      // Both cases above fall through to here, so whoever runs onSubmit still receives the failure
      // after the step or the page has changed.
      throw error;
    }
    dispatch(letIn());
  };

  // The key remounts the page when the text changes, which happens on the way to the code and
  // back. phoneStep and otherPhoneStep share a text and so a key.
  return (
    <FormPage key={step.text} buttons={<Button title={step.button} onPress={form.submit} />}>
      <Text style={styles.text}>{step.text}</Text>
      {isCodeSent ? (
        <CodeConfirmation
          {...form.text('verify_code')}
          mask="999999"
          placeholder="XXXXXX"
          hint="На ваш телефон отправлено СМС сообщение с 6-ти значным кодом для смены пароля. Никому не сообщайте его!"
          onResend={() => KvApi.refreshVerifyOldLkPhoneCode({ phone })}
        />
      ) : (
        <InputPhoneNumber {...form.text('phone')} title="Телефон" required />
      )}
    </FormPage>
  );
}

const styles = StyleSheet.create({
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE },
});
