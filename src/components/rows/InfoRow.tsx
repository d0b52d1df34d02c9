/*
 * Shows a title over its value. Given details, the entry becomes a press target with a chevron,
 * and opening it renders each detail through the same component, so details can hold details of
 * their own. Each row keeps its own open state.
 */
import { useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, layout } from '#/components/style/theme';
import { holdTogether } from '#/core/holdTogether';

export interface InfoRowProps {
  title: string;
  /** Several texts stand on lines of their own. */
  body?: string | string[] | null;
  bodyStyle?: StyleProp<TextStyle>;
  /** How the value came about; a press shows it. */
  details?: InfoRowProps[];
}

/** One entry of a page that only informs: what it is, and what it says. */
export function InfoRow({ title, body, bodyStyle, details = [] }: InfoRowProps) {
  const [isOpen, setOpen] = useState(false);
  // Null, an empty text and an empty list draw no value line. A single text and a list take one
  // path: 'a' stays 'a', while ['a', 'b'] becomes two lines.
  const entry = (
    <View style={styles.texts}>
      <Text style={styles.title}>{title}</Text>
      {!!body?.length && (
        <Text selectable={!details.length} style={[styles.body, bodyStyle]}>
          {holdTogether([body].flat().join('\n'))}
        </Text>
      )}
    </View>
  );
  // Has to stay below `useState`, as hooks must run on every render.
  if (!details.length) return <View style={styles.row}>{entry}</View>;

  // Closing unmounts the details, so any opened inside start closed next time. Titles are their
  // keys and must differ within one list.
  return (
    <View style={styles.row}>
      <Touchable aria-expanded={isOpen} onPress={() => setOpen(!isOpen)} style={styles.opener}>
        {entry}
        <Icon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={18}
          color={colors.CARROT_ORANGE}
        />
      </Touchable>
      {isOpen && (
        <View style={styles.details}>
          {details.map((detail) => (
            <InfoRow key={detail.title} {...detail} />
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingBottom: layout.PAGE_PADDING },
  opener: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flexShrink: 1, flexGrow: 1 },
  title: { ...fonts.FONT_C14, color: colors.BLACK_69 },
  body: { ...fonts.FONT_B20R, color: colors.SIGNAL_BLACK },
  details: {
    marginTop: 12,
    padding: layout.PAGE_PADDING,
    paddingBottom: 0,
    borderRadius: 5,
    backgroundColor: colors.SMOKY_WHITE,
  },
});
