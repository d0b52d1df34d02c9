/*
 * Confirms a finished registration and shows what to sign in with. A login, if there is one, is
 * shown alone; otherwise the email and, if known, the phone number appear. What the button does is
 * left to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { InfoMessage } from '#/components/messages/InfoMessage';
import { FormPage } from '#/components/page/FormPage';
import { SvgSuccess } from '#/components/pictures/SvgSuccess';
import { colors, fonts, inks } from '#/components/style/theme';

interface Props {
  /**
   * If empty, the notice about the letter is left out.
   */
  email: string;
  /** The name under which the server has registered an organisation. */
  login?: string;
  /**
   * Shown just when there is no login; an empty or absent number drops its whole line, title
   * included.
   */
  number?: string;
  button: string;
  onPress: () => void;
}

/**
 * The text is selectable so that it can be copied. The title is left out for a login, since the
 * sentence above already introduces it. The double negation turns an empty title into false: React
 * Native expects strings inside a Text, not directly in a View.
 */
const Value = ({ title, text }: { title?: string; text: string }) => (
  <View>
    {!!title && <Text style={styles.label}>{title}</Text>}
    <Text selectable style={styles.value}>
      {text}
    </Text>
  </View>
);

/** Tells new customers with what they sign in from now on. */
export const RegistrationSuccess = ({ email, login, number, button, onPress }: Props) => (
  <FormPage buttons={<Button title={button} onPress={onPress} />}>
    <View style={styles.content}>
      <View style={styles.picture}>
        <SvgSuccess />
      </View>
      <Text role="heading" style={styles.title}>
        Регистрация прошла успешно
      </Text>
      <Text style={styles.text}>
        {login ? 'Вы зарегистрированы под логином:' : 'Вы зарегистрированы под следующими данными:'}
      </Text>
      {login ? (
        <Value text={login} />
      ) : (
        <>
          <Value title="Email" text={email} />
          {!!number && <Value title="Номер телефона" text={number} />}
        </>
      )}
      {!!email && (
        <InfoMessage
          text={`На случай, если Вы забудете свой логин, мы отправили его Вам на почту ${email} и напоминание по восстановлению пароля`}
          style={styles.notice}
        />
      )}
    </View>
  </FormPage>
);

const styles = StyleSheet.create({
  content: { gap: 16 },
  picture: { alignItems: 'center', paddingVertical: 8 },
  title: { ...fonts.FONT_H3, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE },
  label: { ...fonts.FONT_C14, color: colors.BLACK_69 },
  value: { ...fonts.FONT_B20, color: inks.ORANGE },
  notice: { borderRadius: 8 },
});
