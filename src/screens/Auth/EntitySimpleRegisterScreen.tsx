/*
 * Walks an organisation through finishing its registration, one step at a time. The email and
 * token from the stored letter are checked first; then come the phone notice, the SMS code, the
 * password and the success page. The `step` state alone decides what is drawn, and each step's
 * callback sets the next one. The SMS code travels inside the password step because the final
 * request needs it again. Signing in happens in two parts: signedIn after registration, letIn when
 * the customer leaves the success page.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { FormPage } from '#/components/page/FormPage';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Page } from '#/components/page/Page';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks } from '#/components/style/theme';
import { EClientTypes } from '#/core/api/AppConfig';
import { failureText, isConnectionFailure } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { phoneOf } from '#/core/phone';
import { letIn, signedIn } from '#/store/session';
import { setClientType } from '#/store/slices/main';
import { tokenOf } from '#/store/slices/user';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { CodeStep } from './CodeStep';
import { NewPasswordForm } from './NewPasswordForm';
import { RegistrationSuccess } from './RegistrationSuccess';

/**
 * A union, so that the error exists only in 'refused' and the code only in 'password'; neither can
 * be read in a step that lacks it.
 */
type Step =
  | { name: 'checking' | 'phone' | 'code' }
  | { name: 'refused'; error: unknown }
  | { name: 'password'; sms_code: string }
  | { name: 'done' };

/** An organisation that was registered elsewhere confirms its phone and chooses a password. */
export function EntitySimpleRegisterScreen() {
  const dispatch = useAppDispatch();
  const { email = '', token = '', phone = '' } = useAppSelector((state) => state.auth.letter);
  const [step, setStep] = useState<Step>({ name: 'checking' });

  useEffect(() => {
    // The page can be reached without the kind having been chosen, so it sets the entity kind
    // itself.
    dispatch(setClientType(EClientTypes.ENTITY));
  }, [dispatch]);

  // The effect depends on this flag and not on `step`, so moving between later steps does not
  // start the check again. "Повторить" sets 'checking' once more, which turns the flag from false
  // to true and repeats the request.
  const isChecking = step.name === 'checking';
  useEffect(() => {
    if (!isChecking) return;
    // Either outcome leaves 'checking': success leads to the phone notice, and a failure keeps its
    // error for the refusal notice.
    KvApi.verifyEntityCode({ email, token }).then(
      () => setStep({ name: 'phone' }),
      (error) => setStep({ name: 'refused', error }),
    );
  }, [isChecking, email, token]);

  // Shared by sending and verifying, so that the code is checked against the same contact it was
  // sent to.
  const contact = { type: 'phone', contact: phone } as const;

  switch (step.name) {
    case 'checking':
      return <Page isLoading />;
    case 'refused':
      // Only a connection failure gets a button to try again; after another refusal the same email
      // and token would just be sent once more.
      return (
        <Notice
          isRefused
          text={failureText(step.error)}
          button={
            isConnectionFailure(step.error) && (
              <Button title="Повторить" onPress={() => setStep({ name: 'checking' })} />
            )
          }
        />
      );
    case 'phone':
      return (
        <Notice
          text="Email подтвержден, необходимо подтвердить телефон"
          button={<Button title="Подтвердить телефон" onPress={() => setStep({ name: 'code' })} />}
        />
      );
    case 'code':
      // isUnsent makes the step begin by having the code sent. No onBack is given, so "back"
      // leaves the page instead of returning to the notice.
      return (
        <CodeStep
          text="Введите код с вашего телефона"
          title="Код из СМС"
          hint={
            <>
              На ваш телефон отправлено СМС сообщение с 6-ти значным кодом для входа в личный
              кабинет. Никому не сообщайте его!{'\n'}Срок действия кода -{' '}
              <Text style={styles.accent}>10 минут</Text>
            </>
          }
          button="Далее"
          isUnsent
          onResend={() => KvApi.refreshRegisterContactCode(contact)}
          verify={(code) => KvApi.verifyRegisterContact({ ...contact, code })}
          onVerified={(sms_code) => setStep({ name: 'password', sms_code })}
        />
      );
    case 'password':
      return (
        <NewPasswordForm
          first={{ title: 'Пароль', placeholder: 'Введите пароль' }}
          again={{ title: 'Повторить пароль', placeholder: 'Введите пароль еще раз' }}
          button="Далее"
          onSubmit={async (typed) => {
            // If the request fails, it throws here: nobody is signed in and the password step
            // stays. `step` is a const, so its narrowing by the switch still holds inside this
            // callback and sms_code can be read.
            const { content } = await withLoading(() =>
              KvApi.registerSimple({
                ...typed,
                ...{ email, token, sms_code: step.sms_code },
                phone: phoneOf(phone),
              }),
            );
            dispatch(
              signedIn({
                token: tokenOf(content.user),
                account: {
                  type: 'login',
                  login: content.login,
                  password: '',
                  clientType: EClientTypes.ENTITY,
                },
              }),
            );
            // Comes after signedIn, so the session is already there when the success page offers
            // to enter the cabinet.
            setStep({ name: 'done' });
          }}
        />
      );
    case 'done':
      return (
        <RegistrationSuccess
          email={email}
          number={phoneOf(phone)}
          button="Войти в кабинет"
          onPress={() => dispatch(letIn())}
        />
      );
  }
}

interface NoticeProps {
  isRefused?: boolean;
  text: string;
  button?: ReactNode;
}

/**
 * Serves both the refusal and the phone notice. A refusal changes the icon and its colour and
 * takes the 'alert' role, which lets screen readers announce it.
 */
const Notice = ({ isRefused, text, button }: NoticeProps) => (
  <FormPage buttons={button}>
    <View style={styles.notice}>
      <View style={styles.picture}>
        <Icon
          name={isRefused ? 'envelope' : 'envelope-receive'}
          size={56}
          color={isRefused ? colors.SLATE_GRAY : colors.CARROT_ORANGE}
        />
      </View>
      <Text role={isRefused ? 'alert' : undefined} style={styles.text}>
        {text}
      </Text>
    </View>
  </FormPage>
);

/**
 * The picture's radius of 64 is half its side of 128, which makes the backdrop a circle.
 */
const styles = StyleSheet.create({
  accent: { color: inks.ORANGE },
  notice: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 24 },
  picture: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 128,
    height: 128,
    borderRadius: 64,
    backgroundColor: colors.LIGHT_ORANGE,
  },
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE, textAlign: 'center' },
});
