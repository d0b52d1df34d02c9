import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import type { ServiceNotice } from '#/core/api/records';
import { noticeTexts } from './accountModel';

interface Props {
  notice?: ServiceNotice;
  /** For those who remember that the customer has closed the card. */
  onClose?: () => void;
}

/** What the supplier has to say about an address or a premise. */
export function TSSInfo({ notice, onClose }: Props) {
  const [isClosed, setIsClosed] = useState(false);
  if (!notice?.service || !notice.text || isClosed) return null;

  const { title, body } = noticeTexts(notice);
  return (
    <View style={styles.card}>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {!!body && <Text style={styles.body}>{body}</Text>}
      </View>
      <IconButton
        name="cross"
        size={16}
        color={colors.SIGNAL_BLACK}
        label="Закрыть"
        onPress={() => {
          setIsClosed(true);
          onClose?.();
        }}
        style={styles.cross}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    marginTop: 12,
    marginHorizontal: layout.PAGE_PADDING,
    paddingVertical: 12,
    paddingLeft: 12,
    borderWidth: 1,
    borderColor: colors.CARROT_ORANGE,
    borderRadius: 10,
    backgroundColor: colors.WHITE,
  },
  texts: { flex: 1, gap: 4 },
  title: { ...fonts.FONT_B15S, color: inks.ORANGE },
  body: { ...fonts.FONT_C14, color: colors.SIGNAL_BLACK },
  // The glyph, not its touch area, lines up with the title.
  cross: { marginTop: -12 },
});
