import { StyleSheet, Text, View } from 'react-native';
import type { InputFieldProps } from '#/components/form/InputField';
import { fonts, inks } from '#/components/style/theme';

/** The place above fields with data on record where a form says that none of them has changed. */
export const NothingChanged = ({
  error,
  fieldRef,
}: Pick<InputFieldProps, 'error' | 'fieldRef'>) => (
  <View ref={fieldRef}>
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
