import type { ViewProps } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { layout } from '#/components/style/theme';

/** The buttons of a form: at the bottom edge, however short the form is. */
export const ButtonsContainer = ({ style, ...rest }: ViewProps) => (
  <View {...rest} style={[styles.container, style]} />
);

const styles = StyleSheet.create({
  container: {
    flexGrow: 1,
    alignSelf: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    width: '100%',
    maxWidth: 440,
    padding: layout.PAGE_PADDING,
    paddingTop: 40,
  },
});
