/*
 * Holds the pieces that pages about a balance share: the big amount, the button to pay and the
 * note about old data. Amounts come in kopecks, and a negative debt is an overpayment. Without a
 * caption the headline drops the sign, since its words tell the side: -15000 reads as 150 roubles
 * under "Переплата". With a caption the sign stays, because the caption says nothing about it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { WarningBlock } from '#/components/messages/WarningBlock';
import { OneLineText } from '#/components/rows/OneLineText';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { EventsService } from '#/core/analytics';
import type { Id } from '#/core/api/endpoint';
import { formatSum, type Kopecks } from '#/core/money';
import { NavigationService } from '#/core/NavigationService';

/**
 * Zero counts as settled and is green, like an overpayment.
 */
export const amountColor = (debt: Kopecks) => (debt > 0 ? inks.RED : inks.GREEN);

/** What is owed, or how much was paid too much, to be seen at a glance. */
export const AmountHeadline = ({ debt, caption }: { debt: Kopecks; caption?: string }) => (
  <View style={styles.headline}>
    <OneLineText style={{ ...fonts.FONT_LT, color: amountColor(debt) }}>
      {formatSum(caption ? debt : Math.abs(debt))}
    </OneLineText>
    <Text style={styles.caption}>{caption ?? (debt < 0 ? 'Переплата' : 'К оплате')}</Text>
  </View>
);

/** Leads to the payment form, also when nothing is owed. */
export const PayButton = ({ accountId, debt }: { accountId: Id; debt: Kopecks }) => (
  <Button
    title={debt > 0 ? `К оплате ${formatSum(debt)}` : 'Пополнить'}
    onPress={() => {
      // The start of the event is set before navigating, so it is in place by the time the payment
      // form appears.
      EventsService.setStartEvent('move_payment', { actionId: 'AccBalancePay' });
      NavigationService.navigate('AccountBalancePay', { accountId });
    }}
    style={styles.pay}
  />
);

export const StaleNote = () => (
  <WarningBlock
    text="Не удалось обновить баланс. Показаны данные, загруженные ранее."
    style={styles.note}
  />
);

const styles = StyleSheet.create({
  headline: { alignItems: 'center', padding: layout.PAGE_PADDING },
  caption: { ...fonts.FONT_B15R, color: colors.BLACK_69 },
  pay: { width: '100%', maxWidth: 440 },
  note: { marginTop: 0, marginHorizontal: layout.PAGE_PADDING },
});
