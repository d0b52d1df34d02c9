/*
 * Shows a fixed consent to the processing of personal data, ending in the policy link. It quotes
 * the title "Отправить", so the button below must keep that wording.
 */
import { StyleSheet, Text } from 'react-native';
import { PolicyLink } from '#/components/page/PolicyLink';
import { colors, fonts } from '#/components/style/theme';

/** Stands above the button by which the customer agrees. */
export const SendingConsent = () => (
  <Text style={styles.text}>
    Нажимая кнопку "Отправить", я предоставляю персональные данные и соглашаюсь с обработкой моих
    персональных данных АО «Корвилан» в соответствии с <PolicyLink />
  </Text>
);

const styles = StyleSheet.create({
  text: { ...fonts.FONT_C14, marginTop: 24, color: colors.BLACK_69 },
});
