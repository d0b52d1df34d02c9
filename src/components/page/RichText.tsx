/*
 * Turns marked-up text into blocks with `parseRichText` and draws them in order, one below the
 * other. Pictures are measured first and appear only when their size is known; every other block
 * becomes a row with an optional marker and its runs of text. The caller's text style reaches the
 * text blocks but not the pictures.
 */
import { useEffect, useState } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { Image, StyleSheet, Text, View } from 'react-native';
import { colors, fonts, inks } from '#/components/style/theme';
import { openForeignLink } from '#/core/openPage';
import { type PictureBlock, parseRichText, type TextBlock } from '#/core/richText';

interface Props {
  /** A text with markup, as the server sends it. */
  html: string;
  textStyle?: StyleProp<TextStyle>;
}

/** Paragraphs, lists, pictures and links of a text that was written for the site. */
export const RichText = ({ html, textStyle }: Props) => (
  <View style={styles.column}>
    {parseRichText(html).map((block, index) =>
      block.kind === 'picture' ? (
        <Picture key={index} {...block} />
      ) : (
        <Block key={index} {...block} textStyle={textStyle} />
      ),
    )}
  </View>
);

function Block({ kind, marker, runs, textStyle }: TextBlock & Pick<Props, 'textStyle'>) {
  // The order matters: a later style wins, so a title stays bold even when `textStyle` sets
  // another weight. The marker shares this face and so matches its text.
  const face = [styles.text, textStyle, kind === 'title' && styles.bold];
  return (
    <View style={styles.block}>
      {marker && <Text style={face}>{marker}</Text>}
      <Text role={kind === 'title' ? 'heading' : undefined} style={[face, styles.body]}>
        {runs.map(({ text, isBold, isItalic, link }, index) => (
          <Text
            key={index}
            style={[isBold && styles.bold, isItalic && styles.italic, link && styles.link]}
            {...(link && { role: 'link', onPress: () => openForeignLink(link) })}
          >
            {text}
          </Text>
        ))}
      </Text>
    </View>
  );
}

/** In its own size, or as wide as the text. */
function Picture({ url, text }: PictureBlock) {
  // Undefined until the picture has been measured, and for good if that fails; nothing is drawn
  // meanwhile.
  const [size, setSize] = useState<{ width: number; aspectRatio: number }>();
  useEffect(() => {
    Image.getSize(
      url,
      (width, height) => setSize({ width, aspectRatio: width / height }),
      // A text is complete without a picture that can't be loaded.
      () => {},
    );
  }, [url]);
  // The ratio yields the height when `maxWidth` cuts the width: a picture of 800 by 400 has a
  // ratio of 2 and takes 300 by 150 in a column 300 wide.
  return size && <Image source={{ uri: url }} alt={text} style={[styles.picture, size]} />;
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  block: { flexDirection: 'row', gap: 8 },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  body: { flex: 1 },
  bold: { fontWeight: '700' },
  italic: { fontStyle: 'italic' },
  link: { color: inks.BLUE, textDecorationLine: 'underline' },
  picture: { maxWidth: '100%', borderRadius: 5 },
});
