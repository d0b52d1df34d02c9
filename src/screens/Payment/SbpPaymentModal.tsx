/*
 * Shows a centred modal that recommends one way of paying. Its visibility is derived from the
 * store, the focus of the screen and useIsReviewer, with no local flag. Both the button and the
 * modal's own closing dispatch the same action.
 */
import { useIsFocused } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { SbpLogo } from '#/components/pictures/SbpLogo';
import { InfoModalCenter } from '#/components/sheets/InfoModalCenter';
import { colors, fonts } from '#/components/style/theme';
import { sbpModalShown } from '#/store/slices/app';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { useIsReviewer } from './useIsReviewer';

/** Tells individuals about the fast-payment system, once, when they first come to a payment page. */
export function SbpPaymentModal() {
  // Individuals only, and only until the store has the modal marked as shown.
  const isDue = useAppSelector(({ app, main }) => main.isIndividual && !app.shownSbpModal);
  const isReviewer = useIsReviewer();
  // A screen stays mounted beneath those pushed over it, so without this check the modal could
  // appear above another screen.
  const isFocused = useIsFocused();
  const dispatch = useAppDispatch();
  const close = () => dispatch(sbpModalShown());

  return (
    <InfoModalCenter
      visible={isDue && isFocused && !isReviewer}
      onClose={close}
      label="Оплата через СБП"
      style={styles.box}
    >
      <View style={styles.content}>
        <Text style={styles.text}>Оплачивайте без ввода данных карты — быстро и безопасно.</Text>
        <Text style={[styles.text, styles.bold]}>Выберите «Оплатить через СБП»</Text>
        <SbpLogo />
        <Button title="Понятно" style={styles.button} onPress={close} />
      </View>
    </InfoModalCenter>
  );
}

const styles = StyleSheet.create({
  box: { maxWidth: 340 },
  content: { alignItems: 'center', gap: 16, padding: 24 },
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  bold: { fontWeight: '700' },
  button: { alignSelf: 'stretch' },
});
