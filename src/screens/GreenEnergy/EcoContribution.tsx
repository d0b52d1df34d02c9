/*
 * Tells the customer how much CO2 the contributions kept out of the air, restates it as years of
 * one oak's work, and counts the virtual trees grown. It holds no state and does no arithmetic:
 * the figures arrive as props, plural picks the noun form for each number, and the badge and the
 * sentence beside it read the same tree count. The button hands control back through onClose, so
 * whoever renders it decides what closing does.
 */
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { plural } from '#/core/plural';
import { TreesBadge } from './TreesBadge';

interface Props {
  /** Kilograms that have not gone into the air. */
  co2: string;
  oakYears: number;
  virtualTrees: number;
  onClose: () => void;
}

/**
 * The order of the forms matters to plural: 1 and 21 take the first, 2 and 22 the second, 0, 5 and
 * 11 the third.
 */
const YEARS = ['год', 'года', 'лет'] as const;
const TREES = ['виртуальное дерево', 'виртуальных дерева', 'виртуальных деревьев'] as const;

/** What the customer has done for the air, in oaks. */
export const EcoContribution = ({ co2, oakYears, virtualTrees: trees, onClose }: Props) => (
  <View style={styles.column}>
    <Text role="heading" style={styles.title}>
      Ваш экологический вклад
    </Text>
    <Text style={styles.text}>
      {`По нашим расчетам, Ваши вклады предотвратили выброс ${co2} кг СО2 в атмосферу. Примерно столько поглощает один дуб за ${oakYears} ${plural(oakYears, YEARS)}.`}
    </Text>
    <View style={styles.panel}>
      <TreesBadge count={trees} inverted />
      <Text style={[styles.text, styles.grown]}>
        {trees === 0
          ? 'Вы пока не вырастили ни одного виртуального дерева'
          : `Вы вырастили ${trees} ${plural(trees, TREES)}!`}
      </Text>
    </View>
    <Button title="Закрыть" onPress={onClose} style={styles.button} />
  </View>
);

const styles = StyleSheet.create({
  column: { gap: 16, padding: layout.PAGE_PADDING },
  title: { ...fonts.FONT_B20, paddingRight: 40, color: colors.GRAYISH_BLUE },
  text: { ...fonts.FONT_B15R, color: colors.SIGNAL_BLACK },
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 12,
    borderRadius: 12,
    backgroundColor: colors.GREEN_ENERGY_LIGHT,
  },
  grown: { flex: 1 },
  button: { backgroundColor: inks.GREEN },
});
