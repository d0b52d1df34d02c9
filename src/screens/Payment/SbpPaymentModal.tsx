import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/Button';
import { SbpLogo } from '#/components/SbpLogo';
import { colors, fonts } from '#/components/theme';
import { NavigationService } from '#/core/navigation/NavigationService';

/** Tells once about paying through the fast-payment system. */
export const SbpPaymentModal = () => (
  <View style={styles.page}>
    <Pressable style={styles.shade} aria-label="Закрыть" onPress={NavigationService.goBack} />
    <View style={styles.card}>
      <Text style={styles.text}>Оплачивайте без ввода данных карты — быстро и безопасно.</Text>
      <Text style={[styles.text, styles.bold]}>Выберите «Оплатить через СБП»</Text>
      <SbpLogo />
      <Button title="Понятно" style={styles.button} onPress={NavigationService.goBack} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24 },
  shade: { position: 'absolute', inset: 0, backgroundColor: colors.BLACK, opacity: 0.2 },
  card: {
    width: '100%',
    maxWidth: 340,
    alignItems: 'center',
    gap: 16,
    padding: 24,
    borderRadius: 14,
    backgroundColor: colors.WHITE,
  },
  text: { ...fonts.FONT_R17, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  bold: { fontWeight: '700' },
  button: { alignSelf: 'stretch' },
});
