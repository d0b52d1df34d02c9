/*
 * Shows promotions as a horizontal row of square tiles. A promotion without an address opens its
 * own page in the app, while one with an address leads to the promotions page of the customer's
 * region. Placeholders stand in while nothing is known yet, and the row disappears when there is
 * nothing to show or wait for.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Touchable } from '#/components/buttons/Touchable';
import { Placeholder } from '#/components/page/Placeholder';
import { useLetterScale } from '#/components/style/letters';
import { colors, fonts, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { NavigationService } from '#/core/NavigationService';
import { openPage } from '#/core/openPage';
import { regionalUrl } from '#/core/regions';
import { useAppSelector } from '#/store/store';

interface Props {
  /** Promotions are on their way: the row keeps their place, so that nothing below it jumps. */
  isLoading: boolean;
}

/** Promotions with an address of their own are told about on the region's site, the others here. */
export function PromoSlider({ isLoading }: Props) {
  const branch = useAppSelector((state) => state.profile.client.branch_code);
  const promotions = useAppSelector((state) => state.main.promotions);
  // One page serves all promotions that have an address; their own url merely decides that they
  // lead there. The result is falsy when the branch has no regional page.
  const page = regionalUrl(branch, '/promo/');
  // At a start the customer's region comes later than the promotions that the device remembers.
  const hasPage = page || (isLoading && AppConfig.regional_site_domain);
  // Promotions with an address are hidden if there is no page to send the customer to. While
  // loading, a configured regional domain is enough to keep them, so they do not vanish and
  // return.
  const shown = promotions.filter(({ url }) => !url || hasPage);
  // Tiles and placeholders share this side, so the row keeps its height when one replaces the
  // other. A letter scale of 1.2 gives 108.
  const side = 90 * useLetterScale();
  // Placeholders are for an empty store; remembered promotions are shown at once, even during
  // loading.
  const isAwaited = isLoading && promotions.length === 0;
  if (!isAwaited && shown.length === 0) return null;

  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {isAwaited && [1, 2, 3].map((tile) => <Placeholder key={tile} width={side} height={side} />)}
      {shown.map(({ id, title, url, mobile_image_preview: picture }) => (
        <Touchable
          key={id}
          role="link"
          onPress={() => {
            // While the region is still unknown, a tile with an address is visible but a press on
            // it does nothing.
            if (!url) NavigationService.navigate('PromoDetail', { promo: { id, title } });
            else if (page) openPage(page);
          }}
          style={[styles.tile, { width: side, height: side }]}
        >
          {!!picture && <Image source={{ uri: picture }} style={StyleSheet.absoluteFill} />}
          <View style={[StyleSheet.absoluteFill, styles.shade]} />
          <Text numberOfLines={5} style={styles.title}>
            {title}
          </Text>
        </Touchable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { gap: 10, padding: layout.PAGE_PADDING, paddingBottom: 0 },
  tile: {
    justifyContent: 'flex-end',
    padding: 6,
    overflow: 'hidden',
    borderRadius: 5,
    backgroundColor: colors.SLATE_GRAY,
  },
  shade: { backgroundImage: 'linear-gradient(rgba(0, 0, 0, 0), rgba(0, 0, 0, 0.7))' },
  title: { ...fonts.FONT_T11, color: colors.WHITE },
});
