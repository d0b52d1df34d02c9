/*
 * Shows a fixed value in the same frame as the editable fields, as text that can be selected but
 * not changed. The value goes through holdTogether first, and the remaining props go to the frame
 * as they are.
 */
import { StyleSheet, Text } from 'react-native';
import { fonts, inks } from '#/components/style/theme';
import { holdTogether } from '#/core/holdTogether';
import { FieldLine } from './FieldLine';
import { InputField, type InputFieldProps } from './InputField';

interface Props extends InputFieldProps {
  value: string;
}

/** Stands among fields and says what is known already, however long it is. */
export const ReadOnlyField = ({ value, ...field }: Props) => (
  <InputField {...field}>
    <FieldLine>
      <Text selectable style={styles.text}>
        {holdTogether(value)}
      </Text>
    </FieldLine>
  </InputField>
);

const styles = StyleSheet.create({
  text: { ...fonts.FONT_B17R, flex: 1, paddingVertical: 8, color: inks.GRAY },
});
