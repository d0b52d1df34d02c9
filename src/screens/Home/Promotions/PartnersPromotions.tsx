/*
 * Fetches the partners' offers for the customer's branch and shows them as tiles that open the
 * partner's link. The store holds the fetched offers; offersFor narrows them by the customer's
 * objects and branch, and those without a landing image are dropped, since the image is the tile's
 * background and its key. If the store has no offers once the fetch is done, the page closes
 * itself.
 */
import { useEffect, useEffectEvent } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Page } from '#/components/page/Page';
import { useClose } from '#/components/page/useClose';
import { useLetterScale } from '#/components/style/letters';
import { colors, fonts, layout } from '#/components/style/theme';
import type { OfferTextStyle, PartnerOffer } from '#/core/api/records';
import { isForeignLink } from '#/core/richText';
import { openLink } from '#/platform/links';
import { fetchPartnersPromotions } from '#/store/slices/main';
import { store, useAppDispatch, useAppSelector } from '#/store/store';
import { offersFor } from './partnerOffers';

/** What the company's partners offer where the customer lives. No control leads here yet. */
export function PartnersPromotions() {
  const offers = useAppSelector((state) => state.main.partnersPromotions);
  const objects = useAppSelector((state) => state.account.objects);
  const branch = useAppSelector((state) => state.profile.client.branch_code);
  const dispatch = useAppDispatch();
  const close = useClose();
  // An effect event can use the latest close function without making it a dependency, which might
  // otherwise start the fetch again.
  const closeEmpty = useEffectEvent(() => {
    // Reads the store directly, because the offers variable belongs to a render that may be older
    // than the fetched result.
    if (!store.getState().main.partnersPromotions.length) close();
  });
  // Runs again when the branch changes, for instance when the profile arrives after the page has
  // opened. Until then the request goes out with an empty branch.
  useEffect(() => {
    dispatch(fetchPartnersPromotions(branch ?? '')).then(closeEmpty);
  }, [dispatch, branch]);

  // An empty store counts as loading, so the page shows its loading state until offers arrive or
  // closeEmpty takes it away.
  return (
    <Page isLoading={offers.length === 0}>
      <View style={styles.tiles}>
        {offersFor(offers, { objects, branch })
          .filter(({ images }) => images.landingImage)
          .map((offer) => (
            <Offer key={offer.images.landingImage} {...offer} />
          ))}
      </View>
    </Page>
  );
}

/**
 * The offer's own styles are renamed to looks, because styles is already the style sheet of this
 * module. A tile whose address is not a foreign link is still shown but cannot be pressed.
 */
const Offer = ({ images, url, styles: looks, ...texts }: PartnerOffer) => (
  <Touchable
    role="link"
    disabled={!isForeignLink(url)}
    onPress={() => openLink(url)}
    style={[styles.tile, useTileSize()]}
  >
    <Image source={{ uri: images.landingImage }} style={StyleSheet.absoluteFill} />
    <View style={styles.top}>
      {!!texts.mainText && <Text style={styleOf(looks?.mainText)}>{texts.mainText}</Text>}
      <Pill text={texts.additionalText} look={looks?.additionalText} />
    </View>
    <Pill text={texts.secondAdditionalText} look={looks?.secondAdditionalText} />
  </Touchable>
);

/**
 * Tiles grow with the customer's letters so that the text still fits: a scale of 1.5 gives 240 by
 * 240, and flexGrow may widen the tile up to 330.
 */
function useTileSize() {
  const scale = useLetterScale();
  return { width: 160 * scale, maxWidth: 220 * scale, height: 160 * scale };
}

/**
 * Without text nothing is drawn, so an offer that lacks an additional text leaves no empty
 * coloured pill.
 */
function Pill({ text, look }: { text?: string; look?: OfferTextStyle }) {
  if (!text) return null;
  return (
    <View style={[styles.pill, { backgroundColor: look?.background_color }]}>
      <Text style={styleOf(look)}>{text}</Text>
    </View>
  );
}

/**
 * Turns the look that comes with an offer into a text style. The size may be a string such as
 * "12"; a missing, zero or unreadable one becomes 10. An offer without a look gets plain black
 * text through the empty default.
 */
const styleOf = ({ size, color, isBold, isItalic, isUnderLined }: OfferTextStyle = {}) => ({
  fontFamily: fonts.FONT_C13.fontFamily,
  fontSize: Number(size) || 10,
  color: color || colors.BLACK,
  fontWeight: isBold ? ('700' as const) : ('400' as const),
  fontStyle: isItalic ? ('italic' as const) : ('normal' as const),
  textDecorationLine: isUnderLined ? ('underline' as const) : ('none' as const),
});

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: layout.PAGE_PADDING },
  tile: {
    flexGrow: 1,
    justifyContent: 'space-between',
    padding: 8,
    overflow: 'hidden',
    borderRadius: 10,
    backgroundColor: colors.WHITE,
  },
  top: { gap: 16 },
  pill: {
    alignSelf: 'flex-start',
    justifyContent: 'center',
    minHeight: 22,
    paddingHorizontal: 8,
    borderRadius: 10,
  },
});
