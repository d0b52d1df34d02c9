import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { failureText, fieldErrorsOf } from '#/core/api/failure';
import { messagesOf } from './InputField';
import { InputText, type InputTextProps } from './InputText';

const WAIT = 60;
const inAMinute = () => Date.now() + WAIT * 1000;

/** Seconds until a deadline, counted by the clock: they run on while the application sleeps. */
function useSecondsUntil(deadline: number) {
  const [now, setNow] = useState(Date.now);
  const left = Math.min(Math.ceil((deadline - now) / 1000), WAIT);
  const isOver = left <= 0;
  useEffect(() => {
    if (isOver) return;
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, [isOver]);
  return left;
}

interface Props extends Omit<InputTextProps, 'description'> {
  /** Where the code went and how long it holds. */
  hint: ReactNode;
  onResend: () => Promise<unknown>;
  /** No code is on its way yet: the field asks for one by itself. */
  isUnsent?: boolean;
}

/**
 * The field for a code that has just been sent to the customer. After a minute the code can be
 * sent again; when that fails the reason stands under the field, as that of a wrong code does.
 */
export function CodeConfirmation({
  hint,
  onResend,
  isUnsent = false,
  error,
  onChangeText,
  ...props
}: Props) {
  const [resendAt, setResendAt] = useState(() => (isUnsent ? 0 : inAMinute()));
  const [isSending, setSending] = useState(false);
  const [resendError, setResendError] = useState<string[]>([]);
  const left = useSecondsUntil(resendAt);

  const resend = async () => {
    setSending(true);
    setResendError([]);
    await onResend().then(
      () => setResendAt(inAMinute()),
      (failure: unknown) => {
        const named = Object.values(fieldErrorsOf(failure)).flat();
        setResendError(
          named.length ? named : [failureText(failure, 'Не удалось отправить код повторно')],
        );
      },
    );
    setSending(false);
  };

  const sendFirst = useEffectEvent(() => {
    if (isUnsent) resend();
  });
  useEffect(() => sendFirst(), []);

  return (
    <InputText
      title="Код подтверждения"
      required
      keyboardType="number-pad"
      autoComplete="one-time-code"
      autoFocus
      {...props}
      onChangeText={(text) => {
        setResendError([]);
        onChangeText(text);
      }}
      error={[...messagesOf(error), ...resendError]}
      description={
        <View style={styles.below}>
          <Text style={styles.hint}>{hint}</Text>
          {left > 0 ? (
            <Text style={styles.hint}>
              {/* Beside other text it would stand still on a page that the browser has translated. */}
              Отправить код повторно через: <Text>{left}</Text> секунд
            </Text>
          ) : (
            <Touchable
              role="button"
              aria-busy={isSending}
              disabled={isSending}
              onPress={resend}
              style={[styles.link, isSending && styles.pressed]}
            >
              <Text style={styles.linkText}>Отправить снова</Text>
            </Touchable>
          )}
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({
  below: { gap: 8, marginTop: 8 },
  hint: { ...fonts.FONT_C14, color: colors.BLACK_69 },
  link: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: layout.TOUCH },
  linkText: { ...fonts.FONT_B15S, color: inks.BLUE },
  pressed: { opacity: 0.5 },
});
