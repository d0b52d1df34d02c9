import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';

interface Props {
  focused?: boolean;
  /** The value agrees with what is known about the customer. */
  confirmed?: boolean;
  wrong?: boolean;
  children: ReactNode;
}

/** The line on which a field's value stands; its colour tells how the field is doing. */
export const FieldLine = ({ focused, confirmed, wrong, children }: Props) => (
  <View
    style={[
      styles.line,
      confirmed && styles.confirmed,
      focused && styles.focused,
      wrong && styles.wrong,
    ]}
  >
    {children}
  </View>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingBottom: 1,
    borderBottomWidth: 1,
    borderBottomColor: colors.GAINSBOROUGH,
  },
  confirmed: { borderBottomColor: colors.FERN_CRAIOLA },
  focused: { paddingBottom: 0, borderBottomWidth: 2, borderBottomColor: colors.GRAYISH_BLUE },
  wrong: { borderBottomColor: colors.DEEP_CARMINE_PINK },
});

/** A glyph to press at the right end: drawn at the very edge, the area to press reaches beyond. */
export const fieldButton = { marginRight: -10 };
