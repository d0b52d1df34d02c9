import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, layout } from '#/components/style/theme';

interface Props {
  title: string;
  /** For example the sum of what the block lists. */
  titleRight?: string;
  iconName?: IconName;
  style?: StyleProp<TextStyle>;
}

/** The title of a block. */
export const PageContentTitle = ({ title, titleRight, iconName, style }: Props) => (
  <View style={styles.line}>
    {iconName && (
      <View style={styles.disc}>
        <Icon name={iconName} color={colors.WHITE} />
      </View>
    )}
    <Text role="heading" style={[styles.text, styles.title, style]}>
      {title}
    </Text>
    {!!titleRight && <Text style={[styles.text, style]}>{titleRight}</Text>}
  </View>
);

const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingTop: layout.PAGE_PADDING,
  },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: colors.CARROT_ORANGE,
  },
  text: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE },
  title: { flex: 1 },
});
