import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ScrollingChart } from '#/components/charts/ScrollingChart';
import { StackedBars } from '#/components/charts/StackedBars';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors, fonts, layout } from '#/components/style/theme';
import type { Accrual, ServiceAccrual } from '#/core/api/records';
import { monthTitle } from '#/core/dates';
import { formatRouble, toKopecks } from '#/core/money';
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
  const [service, setService] = useState<ServiceAccrual>();
  const { bars, max } = accrualBars(accruals);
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
          <View style={styles.legend}>
            {chosen.services?.map((item) => (
              <Pressable
                key={item.id}
                role="button"
                onPress={() => setService(item)}
                style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
              >
                <View
                  style={[
                    styles.dot,
                    { backgroundColor: serviceLook(item.code).iconBackgroundColor },
                  ]}
                />
                <View style={styles.texts}>
                  <Text numberOfLines={2} style={styles.name}>
                    {item.name}
                  </Text>
                  <Text style={[styles.amount, { color: amountColor(toKopecks(item.accrued)) }]}>
                    {formatRouble(item.formatted_accrued ?? '')}
                  </Text>
                </View>
              </Pressable>
            ))}
          </View>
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
  title: { paddingBottom: 12, textAlign: 'center' },
  legend: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    padding: layout.PAGE_PADDING,
    rowGap: 8,
  },
  entry: { flexDirection: 'row', gap: 8, width: '50%', minHeight: layout.TOUCH, paddingRight: 8 },
  pressed: { opacity: 0.5 },
  dot: { width: 10, height: 10, marginTop: 4, borderRadius: 5 },
  texts: { flex: 1 },
  name: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  amount: fonts.FONT_B15S,
  total: {
    marginHorizontal: layout.PAGE_PADDING,
    paddingVertical: layout.PAGE_PADDING,
    borderTopWidth: 1,
    borderTopColor: colors.GAINSBOROUGH,
  },
  totalName: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  totalAmount: { ...fonts.FONT_B20, color: colors.GRAYISH_BLUE },
});
