import type { ReactNode } from 'react';
import type { Role, StyleProp, TextStyle, ViewStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { DISC, IconDisc } from '#/components/pictures/IconDisc';
import { useLargeLetters } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { holdTogether } from '#/core/holdTogether';

export interface PageRowProps {
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Stands beside the title, for example the room of a meter. */
  detail?: string;
  subtitle?: string;
  subtitleStyle?: StyleProp<TextStyle>;
  /** The subtitle says what is to be done now; everything else is quiet. */
  isUrgent?: boolean;

  /** A glyph on a disc, or anything else that stands left of the texts. */
  iconName?: IconName;
  iconSize?: number;
  iconColor?: string;
  iconBackgroundColor?: string;
  left?: ReactNode;

  /** A text such as an amount, or anything else that stands at the right end. */
  right?: ReactNode;
  /** `right` is there to be read: below large letters it doesn't squeeze them. */
  isRightText?: boolean;
  rightStyle?: StyleProp<TextStyle>;
  rightIconName?: IconName;
  rightIconColor?: string;

  /** Rows without it are plain information. */
  onPress?: () => void;
  disabled?: boolean;
  /** What a press began is running: the glyph gives way to a spinner, presses do nothing. */
  isBusy?: boolean;
  /** Draws no line under the row. */
  isLastElement?: boolean;
  style?: StyleProp<ViewStyle>;
  role?: Role;
  'aria-checked'?: boolean;
  'aria-expanded'?: boolean;
  /** Stands in place of title and subtitle. */
  children?: ReactNode;
}

export function PageRow({ onPress, disabled = false, style, ...content }: PageRowProps) {
  const { role = 'button', 'aria-checked': checked, 'aria-expanded': expanded, isBusy } = content;
  const body = <RowBody {...content} />;
  if (!onPress) return <View style={[disabled && styles.disabled, style]}>{body}</View>;
  return (
    <Touchable
      role={role}
      aria-checked={checked}
      aria-expanded={expanded}
      aria-busy={isBusy}
      disabled={disabled}
      // A row that is switched off would lose the focus.
      onPress={isBusy ? undefined : onPress}
      style={[styles.row, style, disabled && styles.disabled]}
    >
      {body}
    </Touchable>
  );
}

function RowBody({
  title,
  titleStyle,
  detail,
  subtitle,
  subtitleStyle,
  isUrgent,
  iconName,
  iconSize = 20,
  iconColor = colors.WHITE,
  iconBackgroundColor = colors.CARROT_ORANGE,
  isBusy,
  left,
  right,
  isRightText,
  rightStyle,
  rightIconName,
  rightIconColor,
  isLastElement,
  children,
}: PageRowProps) {
  const start =
    left === undefined && iconName ? (
      <IconDisc
        name={iconName}
        size={iconSize}
        color={iconColor}
        backgroundColor={iconBackgroundColor}
        isBusy={isBusy}
      />
    ) : (
      left
    );
  const isLarge = useLargeLetters();
  const isRightBelow = (isRightText ?? typeof right === 'string') && !children && isLarge;
  const rightEnd =
    typeof right === 'string' ? (
      <Text style={[styles.right, isRightBelow && styles.below, rightStyle]}>{right}</Text>
    ) : (
      right
    );
  return (
    <>
      <View style={styles.line}>
        {start}
        {children ?? (
          <View style={styles.texts}>
            <View style={styles.titleLine}>
              {!!title && <Text style={[styles.title, titleStyle]}>{holdTogether(title)}</Text>}
              {!!detail && <Text style={styles.detail}>{detail}</Text>}
            </View>
            {!!subtitle && (
              <Text style={[styles.subtitle, isUrgent && styles.urgent, subtitleStyle]}>
                {holdTogether(subtitle)}
              </Text>
            )}
            {isRightBelow && rightEnd}
          </View>
        )}
        {!isRightBelow && rightEnd}
        {rightIconName && <Icon name={rightIconName} size={18} color={rightIconColor} />}
      </View>
      {!isLastElement && <View style={[styles.separator, !!start && styles.separatorAfterIcon]} />}
    </>
  );
}

const styles = StyleSheet.create({
  // Rows reach from edge to edge: their focus ring is drawn inside.
  row: { outlineOffset: -2 },
  disabled: { opacity: 0.5 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 70,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingVertical: 12,
  },
  texts: { flex: 1, gap: 2 },
  titleLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 10 },
  title: { ...fonts.FONT_B15S, flexShrink: 1, color: colors.GRAYISH_BLUE },
  detail: { ...fonts.FONT_C13, flexShrink: 1, color: colors.BLACK_69 },
  subtitle: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  urgent: { ...fonts.FONT_B13, color: inks.ORANGE },
  right: {
    ...fonts.FONT_B15S,
    flexShrink: 0,
    maxWidth: '50%',
    color: colors.GRAYISH_BLUE,
    textAlign: 'right',
  },
  below: { maxWidth: undefined, textAlign: 'left' },
  separator: {
    height: 1,
    marginLeft: layout.PAGE_PADDING,
    backgroundColor: colors.GAINSBOROUGH,
  },
  separatorAfterIcon: { marginLeft: layout.PAGE_PADDING + DISC + 12 },
});
