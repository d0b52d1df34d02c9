/*
 * Draws the offer to buy green energy along with a payment: a title, a checkbox to buy and, once
 * that is ticked, the volume and a second checkbox for the terms. A strip below shows the CO2
 * figure. Both ticks belong to the parent and change through its callbacks, so nothing is
 * remembered here. The links depend on their addresses: where there is none, the same words stay
 * without a press.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import { InputCheckBox } from '#/components/form/InputChoice';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import type { GreenEnergyOffer } from '#/core/api/records';
import { openPage } from '#/core/openPage';
import { regionalUrl } from '#/core/regions';

/** The month before the current one, by the number of the current. */
const PREVIOUS_MONTH = [
  'декабре',
  'январе',
  'феврале',
  'марте',
  'апреле',
  'мае',
  'июне',
  'июле',
  'августе',
  'сентябре',
  'октябре',
  'Ноябре',
];

interface Props {
  offer: GreenEnergyOffer;
  /**
   * Used only to build the address of the offer page.
   */
  branchCode?: string | null;
  isBought: boolean;
  onChangeBought: (isBought: boolean) => void;
  /**
   * Kept apart from isBought: unticking the purchase hides the box for the terms but sends no
   * change for them.
   */
  areTermsAccepted: boolean;
  onChangeTermsAccepted: (areAccepted: boolean) => void;
}

/** Offers to pay for last month's electricity from renewable sources. */
export function GreenEnergyPaymentBanner({
  offer,
  branchCode,
  isBought,
  onChangeBought,
  areTermsAccepted,
  onChangeTermsAccepted,
}: Props) {
  // There may be no address for a branch. Then openOffer is undefined, and the title and the label
  // lose the press and the link role together, so a screen reader is not told of a link that does
  // nothing.
  const offerPage = regionalUrl(branchCode, '/green-energy/');
  const openOffer = offerPage ? () => openPage(offerPage, 'Не удалось открыть ссылку') : undefined;
  // The same rule for the terms, with the address taken from the app's config.
  const openTerms = AppConfig.green_energy_link
    ? () => openPage(AppConfig.green_energy_link, 'Не удается открыть документ')
    : undefined;

  // getMonth counts from zero and so indexes PREVIOUS_MONTH directly: in March it is 2, which
  // gives 'феврале', and in January it is 0, which gives 'декабре'. The month follows the clock of
  // the device.
  return (
    <View style={styles.banner}>
      <View style={styles.offer}>
        <Text role={openOffer && 'link'} onPress={openOffer} style={styles.title}>
          {'Помогите сохранить планету\n- купите "зеленую энергию!"'}
        </Text>
        <InputCheckBox
          value={isBought}
          onValueChange={onChangeBought}
          label={'Купить "зеленую энергию"'}
          title={<Label text="Купить " link={'"зеленую энергию"'} onPress={openOffer} />}
        />
        {isBought && (
          <>
            <Text style={styles.volume}>
              {`Объем "зеленой энергии" в ${PREVIOUS_MONTH[new Date().getMonth()]} - ${offer.consumption} кВт*Ч`}
            </Text>
            <InputCheckBox
              value={areTermsAccepted}
              onValueChange={onChangeTermsAccepted}
              label="Я соглашаюсь c условиями Оферты"
              title={<Label text="Я соглашаюсь c условиями " link="Оферты" onPress={openTerms} />}
            />
          </>
        )}
      </View>
      <View style={styles.eco}>
        <SvgLeafIcon />
        <Text style={styles.ecoText}>{`Эковклад: -${offer.co2} кг CO2`}</Text>
      </View>
    </View>
  );
}

interface LabelProps {
  text: string;
  link: string;
  /** Missing where there is no page to open. */
  onPress?: () => void;
}

/**
 * Makes a checkbox title of which only one part can be pressed; the checkbox gets the same words
 * as a plain string in its label. React Native refuses bare strings outside a Text, so whoever
 * renders this has to put one around it.
 */
const Label = ({ text, link, onPress }: LabelProps): ReactNode => (
  <>
    {text}
    <Text role={onPress && 'link'} onPress={onPress} style={onPress && styles.link}>
      {link}
    </Text>
    <Text style={styles.star}>*</Text>
  </>
);

/**
 * Hidden from screen readers, as the words beside it carry the meaning.
 */
const SvgLeafIcon = () => (
  <Svg width={16} height={18} viewBox="0 0 16 18" aria-hidden>
    <Path d="M15 1C6 1 1 5 1 10.5c0 3 2 5 5 5C12 15.5 15 10 15 1z" fill={DARK_GREEN} />
    <Path d="M1 17C3 12 6 8.5 11 5.5" stroke={colors.WHITE} strokeWidth={1.4} fill="none" />
  </Svg>
);

/**
 * The leaf above reads this only when it is rendered, so it may come earlier in the file. The
 * style sheet below reads it at load and has to stay after this line.
 */
const DARK_GREEN = '#06710A';

const styles = StyleSheet.create({
  banner: { marginHorizontal: layout.PAGE_PADDING, borderRadius: 12, overflow: 'hidden' },
  offer: { gap: 4, padding: layout.PAGE_PADDING, backgroundColor: '#F1FAF0' },
  title: { ...fonts.FONT_B15S, color: DARK_GREEN },
  volume: { ...fonts.FONT_B13, color: DARK_GREEN },
  link: { textDecorationLine: 'underline' },
  star: { ...fonts.FONT_C11, color: inks.ORANGE },
  eco: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingVertical: 10,
    backgroundColor: colors.GREEN_ENERGY_LIGHT,
  },
  ecoText: { ...fonts.FONT_B13, color: DARK_GREEN },
});
