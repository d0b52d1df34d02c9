/*
 * Draws an account's status cards as a horizontal row that snaps from card to card. The scroll
 * offset and the visible width are kept in state and compared with the computed length of the row,
 * which decides whether the browser's arrows are shown. A tapped card reports its action together
 * with its index, and what the action does is left to the parent. Card width and gap enter both
 * the layout and the arithmetic, so they must be changed in one place for both.
 */
import { useRef, useState } from 'react';
import type { ScrollViewInstance } from 'react-native';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Touchable } from '#/components/buttons/Touchable';
import { Icon } from '#/components/pictures/Icon';
import { useLetterScale } from '#/components/style/letters';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { device } from '#/platform/device';
import type { CardAction, StatusCardItem } from './accountStatus';

interface Props {
  /**
   * Titles serve as React keys, so they must differ within the list.
   */
  cards: StatusCardItem[];
  /** Gets the place of the card, too. Without it the cards only show what they would offer. */
  onPress?: (action: CardAction, index: number) => void;
  /** Colour of what the cards stand on. */
  ground?: string;
}

/** Cards to be swiped through. In a browser, arrows do the same for a mouse. */
export function StatusCards({ cards, onPress, ground = colors.GRAYISH_BLUE }: Props) {
  const row = useRef<ScrollViewInstance>(null);
  const [start, setStart] = useState(0);
  // Infinite until the first layout, which keeps the right arrow hidden while the real width is
  // unknown.
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY);
  // Distance from the start of one card to the start of the next, and so the interval to snap to.
  const step = useCardWidth() + GAP;
  // Length of the whole row: padding on both sides, the cards and the gaps between them. The last
  // card has no gap after it, hence the subtraction. Four cards at a letter scale of 1 give 4 *
  // 164 - 8 = 648 plus the padding, the same as 4 * 156 + 3 * 8. The comparisons below leave one
  // pixel of tolerance, so that a fractional offset at either end doesn't keep an arrow visible.
  const end = 2 * layout.PAGE_PADDING + cards.length * step - GAP;

  return (
    <View>
      <ScrollView
        ref={row}
        horizontal
        showsHorizontalScrollIndicator={false}
        snapToInterval={step}
        decelerationRate="fast"
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setStart(nativeEvent.contentOffset.x)}
        onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        contentContainerStyle={styles.row}
      >
        {cards.map((card, index) => (
          <StatusCard
            key={card.title}
            card={card}
            onPress={onPress && ((action) => onPress(action, index))}
          />
        ))}
      </ScrollView>
      {device.isWeb && start > 1 && (
        <Arrow
          side="left"
          ground={ground}
          label="К первым карточкам"
          onPress={() => row.current?.scrollTo({ x: 0 })}
        />
      )}
      {device.isWeb && start + width < end - 1 && (
        <Arrow
          side="right"
          ground={ground}
          label="К последним карточкам"
          onPress={() => row.current?.scrollToEnd()}
        />
      )}
    </View>
  );
}

interface ArrowProps {
  /**
   * Selects the position, the direction of the fade and the chevron alike, so its values must
   * match the keys in `styles`.
   */
  side: 'left' | 'right';
  /**
   * Should be the colour behind the cards, since the fade ends in it.
   */
  ground: string;
  label: string;
  onPress: () => void;
}

/** The cards fade away below it. */
const Arrow = ({ side, ground, ...button }: ArrowProps) => (
  <View
    style={[
      styles.edge,
      styles[side],
      { backgroundImage: `linear-gradient(to ${side}, transparent, ${ground} 20%)` },
    ]}
  >
    <IconButton {...button} name={`chevron-${side}`} style={styles.arrow} />
  </View>
);

interface CardProps {
  card: StatusCardItem;
  onPress?: (action: CardAction) => void;
}

/**
 * A label with a line break is set in the smaller font to fit several lines. The card can be
 * tapped as a whole, and its button is merely a text drawn like one.
 */
function StatusCard({ card, onPress }: CardProps) {
  const { title, label, look, icon, button } = card;
  const { background, ink } = looks[look];
  const width = useCardWidth();
  const face = [styles.card, { width, backgroundImage: background }];
  const content = (
    <>
      <Text style={[fonts.FONT_B13, { color: ink }]}>{title}</Text>
      {!!label && (
        <Text style={[label.includes('\n') ? fonts.FONT_C13 : fonts.FONT_B17S, { color: ink }]}>
          {label}
        </Text>
      )}
      <View style={styles.bottom}>
        {button && (
          <Text style={[styles.button, look === 'missing' && styles.invitation]}>
            {button.title}
          </Text>
        )}
        {icon && (
          <View style={styles.picture}>
            <Icon name={icon} size={28} color={ink} />
          </View>
        )}
      </View>
    </>
  );
  // With no action to offer or nobody to take it, the card is a plain view that doesn't react to
  // touch. The button's text, if there is one, is still drawn.
  if (!button || !onPress) return <View style={face}>{content}</View>;
  return (
    <Touchable onPress={() => onPress(button.action)} style={face}>
      {content}
    </Touchable>
  );
}

const gradient = (from: string, to: string) => `linear-gradient(to top left, ${from}, ${to})`;

/**
 * Flat looks use a gradient between two equal colours, so that `background` can go to
 * `backgroundImage` in all cases. On the white card of `missing`, the usual white button would not
 * be seen, hence the `invitation` style.
 */
const looks: Record<StatusCardItem['look'], { background: string; ink: string }> = {
  debt: { background: gradient('#F4612B', '#CB1616'), ink: colors.WHITE },
  settled: { background: gradient('#25BB73', '#147F4B'), ink: colors.WHITE },
  quiet: { background: gradient('#8997A0', '#657480'), ink: colors.WHITE },
  open: { background: gradient('#F36600', '#B84C00'), ink: colors.WHITE },
  connected: { background: gradient('#9061F3', '#5B26CD'), ink: colors.WHITE },
  electronic: { background: gradient('#479EEF', '#1571C6'), ink: colors.WHITE },
  done: { background: gradient(colors.SILVER, colors.SILVER), ink: colors.SIGNAL_BLACK },
  missing: { background: gradient(colors.WHITE, colors.WHITE), ink: colors.GRAYISH_BLUE },
};

/**
 * Used by the row's style as well as by `step` and `end`; different values would make snapping
 * drift from card to card.
 */
const GAP = 8;
/**
 * Two cards and the edge of a third fit beside each other on a phone, all four on a tablet, also
 * beside the scroll bar of a browser.
 */
const useCardWidth = () => 156 * useLetterScale();

/**
 * With `box-none`, the fading edge lets touches through to the cards beneath, while the arrow
 * inside it still takes its own.
 */
const styles = StyleSheet.create({
  // The vertical space is for the focus ring.
  row: { gap: GAP, paddingHorizontal: layout.PAGE_PADDING, paddingVertical: 4 },
  card: {
    gap: 6,
    minHeight: 144,
    padding: 10,
    overflow: 'hidden',
    borderRadius: 10,
  },
  bottom: { flexDirection: 'row', alignItems: 'flex-end', marginTop: 'auto' },
  picture: { marginLeft: 'auto', opacity: 0.5 },
  button: {
    ...fonts.FONT_B13,
    paddingHorizontal: 12,
    paddingVertical: 5,
    overflow: 'hidden',
    borderRadius: 14,
    color: colors.GRAYISH_BLUE,
    backgroundColor: colors.WHITE,
  },
  invitation: { color: colors.WHITE, backgroundColor: inks.ORANGE },
  edge: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    justifyContent: 'center',
    padding: 4,
    pointerEvents: 'box-none',
  },
  left: { left: 0, paddingRight: 10 },
  right: { right: 0, paddingLeft: 10 },
  arrow: {
    borderRadius: layout.TOUCH / 2,
    backgroundColor: colors.WHITE,
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.3)',
  },
});
