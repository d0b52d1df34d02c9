/*
 * Shows blocks of story cards as a row of pages, one block to a page. A block steps through its
 * own cards, by a tap on either half or when the time of a card is up, and passes a step beyond
 * its first or last card to the screen. The screen then scrolls to the neighbouring block, or
 * closes after the last one. The active block and the drag flag belong to the screen, while the
 * place among the cards and the hold belong to the block. The row is built only when the layout
 * has given a width, because its offsets are multiples of it.
 */
import { useRef, useState } from 'react';
import { FlatList, Pressable, StatusBar, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CloseButton } from '#/components/buttons/CloseButton';
import { useArrival } from '#/components/page/useArrival';
import { colors, fonts, layout } from '#/components/style/theme';
import { logEvent } from '#/core/analytics';
import { NavigationService, useParams } from '#/core/NavigationService';
import type { StoryBlock } from '#/core/routes';
import { StoryPicture } from './StoryPicture';
import { StoryProgress } from './StoryProgress';
import { type Story, stories } from './stories';

/**
 * Milliseconds after which a press counts as holding the card, which pauses it, and no longer as a
 * tap, which turns it.
 */
const HOLD = 200;

/**
 * `to_end` is true only when a step goes past the last block; the cross passes false.
 */
function close(to_end: boolean) {
  logEvent('show_stories', { to_end });
  NavigationService.goBack();
}

/**
 * Short illustrated news, card after card; blocks of them lie beside each other. No control leads
 * here yet.
 */
export function StoriesScreen() {
  const { storyBlocks, initialIndex = 0 } = useParams('StoriesScreen');
  const [{ width, height }, setSize] = useState({ width: 0, height: 0 });
  const list = useRef<FlatList<StoryBlock>>(null);
  const [active, setActive] = useState(initialIndex);
  // While a finger moves the row, the time of the active card stands still.
  const [isDragged, setDragged] = useState(false);

  // The index is that of the calling block plus or minus 1. Below 0 nothing happens, so the first
  // card of the first block stays. With 3 blocks, index 3 is past the end and closes the screen.
  // Otherwise the block becomes active at once, before the row has scrolled to it.
  const show = (index: number) => {
    if (index < 0) return;
    if (index === storyBlocks.length) return close(true);
    setActive(index);
    list.current?.scrollToIndex({ index });
  };

  return (
    <View
      ref={useArrival()}
      style={styles.page}
      onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
    >
      {width > 0 && (
        <FlatList
          // Another width means other places to stop at.
          key={width}
          ref={list}
          horizontal
          pagingEnabled
          bounces={false}
          showsHorizontalScrollIndicator={false}
          data={storyBlocks}
          extraData={[active, isDragged, height]}
          keyExtractor={(block) => block}
          initialScrollIndex={active}
          getItemLayout={(_, index) => ({ index, length: width, offset: width * index })}
          onScrollBeginDrag={() => setDragged(true)}
          onScrollEndDrag={() => setDragged(false)}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => {
            // With a width of 400, an offset of 800 gives 2 and makes block 2 active, while 600
            // gives 1.5, which is too far from a whole number and changes nothing. The small
            // tolerance allows for offsets that are not exact multiples of the width.
            const place = nativeEvent.contentOffset.x / width;
            const nearest = Math.round(place);
            // On its way, the row passes blocks that nobody looks at.
            if (Math.abs(place - nearest) < 0.001) setActive(nearest);
          }}
          renderItem={({ item, index }) => (
            <View style={{ width, height }}>
              <Block
                cards={stories[item]}
                isActive={index === active}
                isDragged={isDragged}
                onLeave={(step) => show(index + step)}
              />
            </View>
          )}
        />
      )}
    </View>
  );
}

interface BlockProps {
  cards: Story[];
  isActive: boolean;
  isDragged: boolean;
  /** There is no further card on this side. */
  onLeave: (step: 1 | -1) => void;
}

/**
 * One block, which shows the card at `current`. That place is kept while the block stays mounted,
 * so a reader who swipes back finds the same card, with its time started over.
 */
function Block({ cards, isActive, isDragged, onLeave }: BlockProps) {
  const { top, bottom } = useSafeAreaInsets();
  const [current, setCurrent] = useState(0);
  const [isHeld, setHeld] = useState(false);
  const story = cards[current];
  // A block without cards draws nothing. The hooks stand above this return because they must run
  // in the same order at every render.
  if (!story) return null;

  // In a block of 3 cards, a step of 1 from card 1 shows card 2, and from card 2 it calls
  // `onLeave(1)`. There is no card at -1 either, so a step back from card 0 calls `onLeave(-1)`.
  const turn = (step: 1 | -1) =>
    cards[current + step] ? setCurrent(current + step) : onLeave(step);
  // A press that has become a long one does not fire `onPress` on release, so letting go of a held
  // card resumes it without turning it.
  const half = (step: 1 | -1, label: string) => (
    <Pressable
      role="button"
      aria-label={label}
      delayLongPress={HOLD}
      onPress={() => turn(step)}
      onLongPress={() => setHeld(true)}
      onPressOut={() => setHeld(false)}
      style={styles.half}
    />
  );

  // The order gives the layers: the halves cover the whole card, and the bar comes after them so
  // that its cross gets its own presses.
  return (
    <View style={[styles.card, { paddingTop: top + 10, paddingBottom: bottom + 32 }]}>
      {isActive && <StatusBar barStyle="light-content" />}
      <View style={styles.picture}>
        <StoryPicture icon={story.icon} view={story.view} />
      </View>
      <Text role="heading" style={styles.header}>
        {story.header}
      </Text>
      <Text style={styles.text}>{story.text}</Text>
      <View style={[StyleSheet.absoluteFill, styles.halves]}>
        {half(-1, 'Предыдущая история')}
        {half(1, 'Следующая история')}
      </View>
      <View style={[styles.bar, { top: top + 10 }]}>
        <StoryProgress
          // A block that comes into sight begins its card anew.
          key={String(isActive)}
          count={cards.length}
          current={current}
          isPaused={!isActive || isHeld || isDragged}
          onEnd={() => turn(1)}
        />
        <CloseButton
          size={24}
          color={colors.WHITE}
          onPress={() => close(false)}
          style={styles.cross}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.CARROT_ORANGE },
  card: {
    flex: 1,
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 2 * layout.PAGE_PADDING,
  },
  picture: {
    flex: 1,
    justifyContent: 'center',
    width: '100%',
    alignItems: 'center',
    paddingTop: 56,
  },
  header: { ...fonts.FONT_H2, maxWidth: 480, color: colors.WHITE, textAlign: 'center' },
  text: {
    ...fonts.FONT_B20,
    fontSize: 19,
    maxWidth: 480,
    color: colors.WHITE,
    textAlign: 'center',
  },
  halves: { flexDirection: 'row' },
  half: { flex: 1 },
  bar: { position: 'absolute', left: 0, right: 0 },
  cross: { alignSelf: 'flex-end', marginRight: 8 },
});
