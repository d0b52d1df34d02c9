/*
 * Shows the slides of the customer's type in a row that can be swiped, stepped through with arrows
 * or advanced with the card's button. A press sets the current index at once and then scrolls; a
 * swipe scrolls first and the index follows from the offset. The target ref keeps the two from
 * disturbing each other while a press is still being carried out. Skipping and pressing the button
 * on the last slide both go on to the same next page.
 */
import { useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { colors, inks, layout } from '#/components/style/theme';
import { NavigationService } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { kinds } from './kinds';
import { slides } from './slides';
import { GlyphPicture, WelcomeCard, WelcomeContent } from './WelcomeCard';

const goOn = () => NavigationService.navigate('SignInSettingWelcomeScreen');

/** Shows new customers round before they enter. */
export function WelcomeSliderScreen() {
  const clientType = useAppSelector((state) => state.main.clientType);
  const row = useRef<ScrollViewInstance>(null);
  // Zero until onLayout has measured the area. Each slide is given this exact size, since paging
  // and the index arithmetic both count on slides as wide as the row.
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const [current, setCurrent] = useState(0);
  const { Picture } = kinds[clientType];
  const shown = slides[clientType];
  const last = shown.length - 1;

  /** Where a press has sent the row: the slides on its way there don't count. */
  const target = useRef<number>(undefined);
  // The index changes before the scrolling ends, so the dots and the button answer right away.
  // Slide 2 in a row 360 wide is at offset 720.
  const show = (index: number) => {
    setCurrent(index);
    target.current = index;
    row.current?.scrollTo({ x: index * width });
  };
  // The right arrow is disabled on the last slide, so there it is the card's button that goes on.
  const next = () => (current === last ? goOn() : show(current + 1));

  return (
    <WelcomeCard button={shown[current]?.button ?? 'Далее'} onPress={next} onSkip={goOn}>
      <View style={styles.slides} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
        <ScrollView
          ref={row}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent }) => {
            // The position in slides, with a fraction on the way: offset 540 at width 360 is 1.5.
            const place = nativeEvent.contentOffset.x / width;
            // The default applies to undefined alone. With no press pending, sentTo equals place,
            // the difference is 0 and the event counts.
            const { current: sentTo = place } = target;
            // On the way from slide 0 to 2, a place of 1.4 is 0.6 off and is ignored; otherwise
            // the index would fall back to 1. The small tolerance accepts an offset that isn't
            // exactly a multiple of the width.
            if (Math.abs(place - sentTo) > 0.01) return;
            target.current = undefined;
            // Rounding moves the dot halfway through a swipe: 0.4 is still slide 0 and 0.6 is
            // slide 1.
            setCurrent(Math.round(place));
          }}
          onTouchStart={() => {
            // A finger can stop the row short of the target. If it stayed set, later swipes to
            // other slides would be ignored.
            target.current = undefined;
          }}
        >
          {shown.map(({ icon, title, text, company }) => (
            <View key={title} style={{ width, height }}>
              <WelcomeContent
                picture={icon ? <GlyphPicture icon={icon} /> : <Picture />}
                title={title}
                text={
                  <>
                    {text}
                    <Text style={styles.company}>{company}</Text>
                  </>
                }
              />
            </View>
          ))}
        </ScrollView>
        <IconButton
          name="chevron-left"
          size={24}
          color={colors.CARROT_ORANGE}
          label="Назад"
          disabled={current === 0}
          onPress={() => show(current - 1)}
          style={[styles.arrow, styles.left]}
        />
        <IconButton
          name="chevron-right"
          size={24}
          color={colors.CARROT_ORANGE}
          label="Вперед"
          disabled={current === last}
          onPress={next}
          style={[styles.arrow, styles.right]}
        />
      </View>
      <View role="img" aria-label={`${current + 1} из ${shown.length}`} style={styles.dots}>
        {shown.map(({ title }, index) => (
          <View key={title} style={[styles.dot, index !== current && styles.pale]} />
        ))}
      </View>
    </WelcomeCard>
  );
}

const styles = StyleSheet.create({
  slides: { flex: 1 },
  company: { color: inks.ORANGE },
  arrow: { position: 'absolute', top: '50%', marginTop: -layout.TOUCH / 2 },
  left: { left: 0 },
  right: { right: 0 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 6, paddingVertical: 8 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: colors.CARROT_ORANGE },
  pale: { opacity: 0.3 },
});
