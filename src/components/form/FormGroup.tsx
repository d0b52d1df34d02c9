/*
 * Puts a titled band over a group of fields, with a delete button only when the caller gives a
 * handler for it. The title also names the group for screen readers and tells its delete button
 * from those of other groups.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props {
  /** "Прибор 2" */
  title: string;
  /** Not given while the group has to stay. */
  onDelete?: () => void;
  children: ReactNode;
}

/** Fields about one of several things, under a band that reaches from edge to edge. */
export const FormGroup = ({ title, onDelete, children }: Props) => (
  <View role="group" aria-label={title}>
    <View style={styles.band}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {onDelete && (
        <Touchable aria-label={`Удалить: ${title}`} onPress={onDelete} style={styles.delete}>
          <Text style={styles.deleteText}>Удалить</Text>
        </Touchable>
      )}
    </View>
    {children}
  </View>
);

/**
 * The negative margin cancels the padding of the page around the group, and the equal left padding
 * brings the title back in line with the fields. Both must change together.
 */
const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: layout.TOUCH,
    marginTop: 24,
    marginHorizontal: -layout.PAGE_PADDING,
    paddingLeft: layout.PAGE_PADDING,
    backgroundColor: colors.MAIN_GRAY,
  },
  title: { ...fonts.FONT_B15S, flex: 1, color: colors.SIGNAL_BLACK },
  delete: {
    justifyContent: 'center',
    minHeight: layout.TOUCH,
    paddingHorizontal: layout.PAGE_PADDING,
  },
  deleteText: { ...fonts.FONT_B15S, color: inks.ORANGE },
});
