import { StyleSheet, Switch, View } from 'react-native';
import { colors, layout } from '#/components/style/theme';
import { device } from '#/platform/device';

interface Props {
  /** What is switched, for those who don't see the text beside it. */
  label: string;
  value: boolean;
  onValueChange: (value: boolean) => void;
  disabled?: boolean;
}

/** Browsers take the colour of a thumb that is on from a setting that phones don't know. */
const thumb = { thumbColor: colors.WHITE, activeThumbColor: colors.WHITE };

export const FormSwitch = ({ label, ...rest }: Props) => (
  <View style={[styles.area, rest.disabled && styles.disabled]}>
    <Switch
      {...thumb}
      {...rest}
      // Phones know no other name of it.
      accessibilityLabel={label}
      style={device.isWeb && styles.inBrowser}
      trackColor={{ true: colors.CARROT_ORANGE, false: colors.SILVER_GRAY }}
    />
  </View>
);

const styles = StyleSheet.create({
  area: { minWidth: layout.TOUCH, minHeight: layout.TOUCH, justifyContent: 'center' },
  // There, the switch alone takes the press.
  inBrowser: { height: 28 },
  disabled: { opacity: 0.5 },
});
