import { StyleSheet, Text } from 'react-native';
import { inks } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { openPage } from '#/core/openPage';

export const POLICY = 'Политикой обработки персональных данных';

/** Ends a sentence by which the customer agrees to the use of personal data. */
export const PolicyLink = () => (
  <Text role="link" onPress={() => openPage(AppConfig.link_privacy)} style={styles.link}>
    {POLICY}
  </Text>
);

const styles = StyleSheet.create({
  link: { color: inks.ORANGE, textDecorationLine: 'underline' },
});
