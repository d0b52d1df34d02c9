/*
 * Shows a single promotion with its picture, period, text and an optional button. The route
 * supplies just an id; the promotion itself is looked up in the store, and if it is absent the
 * initial loading runs first. The page then either fills from the store or closes because the
 * promotion is not there. The button leads to a web page inside the app or out of it, depending on
 * the promotion's type.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { RichText } from '#/components/page/RichText';
import { useClose } from '#/components/page/useClose';
import { useLoaded } from '#/components/page/useLoaded';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { sameId } from '#/core/api/endpoint';
import type { Amount, Promotion } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { openForeignLink } from '#/core/openPage';
import { initialLoading } from '#/services/initialLoading';
import { store, useAppDispatch, useAppSelector } from '#/store/store';

/** One promotion of the company. A push message may open it before anything has been loaded. */
export function PromoDetailScreen() {
  const { id } = useParams('PromoDetail').promo;
  const dispatch = useAppDispatch();
  const { setOptions } = useNavigation();
  // Shared by the selector and the check after loading, so both mean the same promotion. sameId
  // does the comparing, as the id in the route and the one in the store may differ in type.
  const isThis = (promotion: Promotion) => sameId(promotion.id, id);
  const promotion = useAppSelector((state) => state.main.promotions.find(isThis));

  const close = useClose();
  // The first argument says whether there is something to show already. With the promotion in the
  // store the page can be drawn from it at once.
  const page = useLoaded(!!promotion, async () => {
    await dispatch(initialLoading());
    // Asks the store anew: the promotion variable was captured before the loading and would still
    // be undefined here.
    if (store.getState().main.promotions.some(isThis)) return;
    // The promotion has ended: the page goes, and waits until it has gone.
    close();
    // This promise never settles, so on this path the loading does not end and the page has no
    // moment in which it counts as loaded without a promotion.
    await new Promise(() => {});
  });
  // The heading waits for the promotion, because the route's parameters are read here for the id
  // alone. An untitled promotion gets a general word.
  useEffect(() => {
    if (promotion) setOptions({ title: promotion.title || 'Акция' });
  }, [promotion, setOptions]);

  return <Page {...page}>{promotion && <PromotionContent {...promotion} />}</Page>;
}

function PromotionContent(promotion: Promotion) {
  const { title, text, mobile_image_detail: picture, button_name, button_link } = promotion;

  // Chooses where the button leads. A "frame" promotion with an http or https address opens in the
  // app's own web screen; other types and schemes go to openForeignLink.
  const followButton = (link: string) => {
    const isForm = link === AppConfig.loyalty_form_link;
    // The loyalty form has a variant for the app, used in the web screen if it is configured.
    // Otherwise, and for other links, the address stays as it came.
    const uri = (isForm && AppConfig.loyalty_app_form_link) || link;
    if (promotion.button_type === 'frame' && /^https?:/i.test(uri)) {
      NavigationService.navigate('WebScreen', { uri, title });
    } else {
      openForeignLink(link);
    }
  };

  return (
    <PageContent column style={styles.content}>
      <View>
        {!!picture && <Image source={{ uri: picture }} style={styles.picture} />}
        {!!promotion.start_day && (
          <View style={[styles.period, !!picture && styles.overPicture]}>
            <Day
              day={promotion.start_day}
              month={promotion.start_month}
              year={promotion.start_year}
            />
            <View style={styles.dash} />
            <Day day={promotion.end_day} month={promotion.end_month} year={promotion.end_year} />
          </View>
        )}
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <RichText html={text ?? ''} />
      {!!button_link && (
        <ButtonsContainer style={styles.buttons}>
          <Button title={button_name || 'Подробнее'} onPress={() => followButton(button_link)} />
        </ButtonsContainer>
      )}
    </PageContent>
  );
}

type DatePart = 'day' | 'month' | 'year';

/**
 * Draws one end of the period, with the day padded to two digits: 5 becomes "05". Font scaling is
 * off because the band around it has a fixed height that larger letters would overflow.
 */
const Day = ({ day = '', month = '', year = '' }: Partial<Record<DatePart, Amount>>) => (
  <View style={styles.date}>
    <Text allowFontScaling={false} style={styles.day}>
      {String(day).padStart(2, '0')}
    </Text>
    <Text allowFontScaling={false} style={styles.month}>
      {`${month}\n${year}`}
    </Text>
  </View>
);

/**
 * Also sets the overlap: with a picture the band moves up by half its height, 24, and so straddles
 * the picture's lower edge.
 */
const BAND = 48;

const styles = StyleSheet.create({
  content: { gap: 16, padding: layout.PAGE_PADDING },
  picture: { width: '100%', height: 170, borderRadius: 5 },
  period: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-evenly',
    height: BAND,
    marginHorizontal: layout.PAGE_PADDING,
    backgroundColor: inks.ORANGE,
  },
  overPicture: { marginTop: -BAND / 2 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  day: { ...fonts.FONT_H1R, fontSize: 34, color: colors.WHITE },
  month: { ...fonts.FONT_B13, lineHeight: 16, color: colors.WHITE, textTransform: 'capitalize' },
  dash: { width: 12, height: 2, backgroundColor: colors.WHITE },
  title: { ...fonts.FONT_H3, color: colors.GRAYISH_BLUE },
  buttons: { padding: 0 },
});
