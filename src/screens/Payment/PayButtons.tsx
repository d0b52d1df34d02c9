/*
 * Offers the ways to pay an order: by card, and by SBP where that is on offer. Both buttons
 * dispatch a payment action with the same order and share the disabled and loading states. The
 * card way waits for its result and passes it on through onPaid, while the SBP way is only started
 * from here.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { SbpLogo } from '#/components/pictures/SbpLogo';
import { useLetterScale } from '#/components/style/letters';
import { colors } from '#/components/style/theme';
import { useIsTablet } from '#/platform/device';
import { useAppDispatch } from '#/store/store';
import { CardLogos } from './cardLogos';
import { type Order, payByCard, payBySbp } from './pay';
import { useIsReviewer } from './useIsReviewer';

interface Props {
  order: Order;
  /** Fast payment is offered. */
  hasSbp?: boolean;
  disabled: boolean;
  /** The figures are being asked for again. */
  isRefreshing: boolean;
  /** Not in sight when the customer has gone on to another page. */
  onPaid: (isInSight: boolean) => void;
}

/** The ways to pay, the quickest first and in full colour. */
export function PayButtons({ order, hasSbp, disabled, isRefreshing, onPaid }: Props) {
  const dispatch = useAppDispatch();
  const isTablet = useIsTablet();
  const isReviewer = useIsReviewer();
  // Decides the look of the card button too: without SBP it is the first way and takes the full
  // colour, and with SBP it is inverted and outlined. Where useIsReviewer is true, both the SBP
  // way and the card logos are left out.
  const offersSbp = hasSbp && !isReviewer;
  // The logos go below large letters.
  const place = { flexBasis: 150 * useLetterScale() };

  // An empty result means that there is no payment to report. onPaid is not called then, so the
  // parent does not start the form anew and the entered sums stay.
  const payWithCard = async () => {
    const payment = await dispatch(payByCard(order));
    if (payment) onPaid(payment.isInSight);
  };

  // Later styles win, so disabled has to come after outlined for its border colour to replace the
  // orange one. Without the outline there is no border width, and that colour has no effect.
  return (
    <ButtonsContainer style={[styles.buttons, isTablet && styles.left]}>
      {offersSbp && (
        <View style={styles.way}>
          <Button
            title="Оплатить через СБП"
            disabled={disabled}
            isLoading={isRefreshing}
            onPress={() => dispatch(payBySbp(order))}
            style={[styles.button, place]}
          />
          <View style={styles.logos}>
            <SbpLogo />
          </View>
        </View>
      )}
      <View style={styles.way}>
        <Button
          title="Оплатить картой"
          inverted={offersSbp}
          disabled={disabled}
          isLoading={isRefreshing}
          onPress={payWithCard}
          style={[styles.button, place, offersSbp && styles.outlined, disabled && styles.disabled]}
        />
        {!isReviewer && (
          <View style={styles.logos}>
            <CardLogos />
          </View>
        )}
      </View>
    </ButtonsContainer>
  );
}

const styles = StyleSheet.create({
  buttons: { paddingTop: 24, gap: 12 },
  left: { alignSelf: 'flex-start' },
  way: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
  },
  button: { flexGrow: 1, maxWidth: '100%' },
  outlined: { borderWidth: 1, borderColor: colors.CARROT_ORANGE },
  disabled: { borderColor: colors.GAINSBOROUGH },
  logos: { alignItems: 'center', width: 108 },
});
