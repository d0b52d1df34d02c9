import { StyleSheet, Text, View } from 'react-native';
import type { InputFieldProps } from '#/components/form/InputField';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { fonts, inks } from '#/components/style/theme';

/** Stands above fields with data on record, and says when none of them has been changed. */
export const ChangesNote = ({ error, fieldRef }: Pick<InputFieldProps, 'error' | 'fieldRef'>) => (
  <View ref={fieldRef}>
    <WarningBlock text="Укажите новые данные. Поля, где изменений нет, оставьте незаполненными" />
    {!!error && (
      <Text role="alert" style={styles.error}>
        {error}
      </Text>
    )}
  </View>
);

const styles = StyleSheet.create({
  error: { ...fonts.FONT_B15S, marginTop: 16, color: inks.RED },
});
