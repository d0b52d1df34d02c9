/*
 * Lays out the welcome pages as a centred card with a skip button on top, the caller's content in
 * the middle and the main button in a footer. WelcomeContent fills that middle with a picture
 * above a heading and a text, and GlyphPicture draws an icon that can serve as the picture. None
 * of them keeps state: texts and handlers come from the caller, and the sizes follow from the
 * space that the parent gives.
 */
import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button } from '#/components/buttons/Button';
import { useArrival } from '#/components/page/useArrival';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { colors, fonts, inks, layout } from '#/components/style/theme';

interface Props {
  /**
   * Placed straight into the card's column, so a child with flex 1 takes the height that the skip
   * button and the footer leave.
   */
  children: ReactNode;
  button: string;
  onPress: () => void;
  /**
   * Separate from onPress, because the main button may only move on within the content while this
   * one leaves it.
   */
  onSkip: () => void;
}

/** The frame of the pages that welcome a new customer: one card with a way past it. */
export const WelcomeCard = ({ children, button, onPress, onSkip }: Props) => (
  <SafeAreaView ref={useArrival(useIsFocused())} style={styles.page}>
    <View style={styles.card}>
      <Button
        inverted
        title="Пропустить"
        onPress={onSkip}
        style={styles.skip}
        titleStyle={styles.skipText}
      />
      {children}
      <View style={styles.footer}>
        <Button title={button} onPress={onPress} />
      </View>
    </View>
  </SafeAreaView>
);

interface ContentProps {
  picture: ReactNode;
  title: string;
  text: ReactNode;
}

/**
 * Returns a fragment, so the parent must be a column with a known height. The texts take at least
 * half of it and the picture gets the rest: in 400 points, texts that need 150 still take 200,
 * while texts that need 260 leave 140.
 */
export const WelcomeContent = ({ picture, title, text }: ContentProps) => (
  <>
    <View style={styles.picture}>{picture}</View>
    <View style={styles.texts}>
      <Text role="heading" allowFontScaling={false} style={styles.title}>
        {title}
      </Text>
      <Text allowFontScaling={false} style={styles.text}>
        {text}
      </Text>
    </View>
  </>
);

/**
 * The outer disc follows the height of its box up to 220 and the inner one is 73% of it, about 160
 * at most. The icon stays at 64 whatever the discs do. The radius of 110 is half the largest size,
 * so smaller discs are round too.
 */
export const GlyphPicture = ({ icon }: { icon: IconName }) => (
  <View style={[styles.disc, styles.outer]}>
    <View style={[styles.disc, styles.inner]}>
      <Icon name={icon} size={64} color={colors.CARROT_ORANGE} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, padding: layout.PAGE_PADDING, backgroundColor: colors.MAIN_GRAY },
  card: {
    flex: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    overflow: 'hidden',
    borderRadius: 20,
    backgroundColor: colors.WHITE,
  },
  skip: { alignSelf: 'flex-end', minHeight: layout.TOUCH },
  skipText: { ...fonts.FONT_R17, color: inks.ORANGE },
  footer: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 500,
    padding: layout.PAGE_PADDING,
    paddingBottom: 20,
  },
  picture: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingHorizontal: '7.5%',
    paddingVertical: 10,
  },
  // Where a long text needs more than its half, the picture gets smaller.
  texts: { alignItems: 'center', gap: 5, minHeight: '50%', paddingTop: 20 },
  title: { ...fonts.FONT_B17S, color: colors.SIGNAL_BLACK, textAlign: 'center' },
  text: { ...fonts.FONT_B15R, width: '75%', color: colors.SIGNAL_BLACK, textAlign: 'center' },
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    aspectRatio: 1,
    borderRadius: 110,
    backgroundColor: colors.LIGHT_ORANGE,
  },
  outer: { height: '100%', maxHeight: 220 },
  inner: { height: '73%' },
});
