/*
 * Draws the charges of several months as stacked bars, with the services and the total of the
 * chosen month below. The chosen index belongs to the parent, which hears of a new choice through
 * onSelect, while the service opened in the sheet is local state. The same index is used for the
 * bars, the labels and the accruals, so all three must keep the same order and length.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ChartLegend } from '#/components/charts/ChartLegend';
import { ScrollingChart } from '#/components/charts/ScrollingChart';
import { StackedBars } from '#/components/charts/StackedBars';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Accrual, ServiceAccrual } from '#/core/api/records';
import { monthTitle } from '#/core/dates';
import { formatRouble, formatSum, toKopecks } from '#/core/money';
import { AccrualSheet } from '#/screens/Finances/AccrualSheet';
import { amountColor } from '#/screens/Finances/BalanceParts';
import { accrualBars, accrualLabels } from './accrualBars';

interface Props {
  accruals: Accrual[];
  selected: number;
  onSelect: (index: number) => void;
}

/** All months beside each other, and the services of the chosen one. */
export function AccrualGraph({ accruals, selected, onSelect }: Props) {
  // Set by a press in the legend and cleared when the sheet closes.
  const [service, setService] = useState<ServiceAccrual>();
  // The maximum is worked out from all the months together, not from the chosen one, so the scale
  // of the chart stays put when the choice changes.
  const { bars, max } = accrualBars(accruals);
  // Undefined when the index lies outside the list, as with no accruals at all; the legend and the
  // total are then left out and the chart stays. The legend works out its sums from the accrued of
  // each service, while the total is the month's own formatted_accrued, not a sum of the legend.
  const chosen = accruals[selected];

  return (
    <>
      <PageContentTitle title="График начислений" style={styles.title} />
      <ScrollingChart
        months={accrualLabels(accruals)}
        selected={selected}
        onSelect={onSelect}
        step={68}
        max={max}
        unit="Всего, ₽"
      >
        {(plot) => <StackedBars bars={bars} selected={selected} plot={plot} />}
      </ScrollingChart>
      {chosen && (
        <>
          <ChartLegend
            entries={(chosen.services ?? []).map((item) => ({
              title: item.name,
              value: formatSum(toKopecks(item.accrued)),
              valueColor: amountColor(toKopecks(item.accrued)),
              color: serviceLook(item.code).iconBackgroundColor,
              // Keeps the whole item, not its code: the same service occurs in many months, and
              // the sheet has to show the figures of this one.
              onPress: () => setService(item),
            }))}
          />
          <View style={styles.total}>
            <Text style={styles.totalName}>{`Итого за ${monthTitle(chosen)}`}</Text>
            <Text style={styles.totalAmount}>{formatRouble(chosen.formatted_accrued)}</Text>
          </View>
        </>
      )}
      <AccrualSheet service={service} onClose={() => setService(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  title: { textAlign: 'center' },
  total: {
    marginHorizontal: layout.PAGE_PADDING,
    paddingVertical: layout.PAGE_PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.GAINSBOROUGH,
  },
  totalName: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  totalAmount: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE },
});
