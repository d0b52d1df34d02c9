/*
 * Wraps its children in a plain view that passes other view props on and can end in a grey band.
 */
import type { ViewProps } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { colors } from '#/components/style/theme';

interface Props extends ViewProps {
  /** Draws a grey band below the block. */
  separated?: boolean;
}

export const PageContentBlock = ({ separated, style, ...rest }: Props) => (
  <View {...rest} style={[separated && styles.separated, style]} />
);

/**
 * The band is a bottom border, so it adds 24 to the block's height.
 */
const styles = StyleSheet.create({
  separated: { borderBottomWidth: 24, borderBottomColor: colors.MAIN_GRAY },
});
