import { StyleSheet, View } from 'react-native';
import { InfoRow } from '#/components/rows/InfoRow';
import { Sheet } from '#/components/sheets/Sheet';
import { layout } from '#/components/style/theme';
import type { ServiceAccrual } from '#/core/api/records';
import { toKopecks } from '#/core/money';
import { accrualRows } from './accrualRows';
import { AmountHeadline } from './BalanceParts';

interface Props {
  /** The sheet is open while there is one. */
  service?: ServiceAccrual;
  onClose: () => void;
}

/** What was charged for a service in a month, and why so much. */
export const AccrualSheet = ({ service, onClose }: Props) => (
  <Sheet visible={!!service} onClose={onClose} title={service?.name}>
    {service && (
      <View style={styles.rows}>
        <AmountHeadline debt={toKopecks(service.accrued)} caption="Начислено за период" />
        {accrualRows(service).map((row) => (
          <InfoRow key={row.title} {...row} />
        ))}
      </View>
    )}
  </Sheet>
);

const styles = StyleSheet.create({ rows: { paddingHorizontal: layout.PAGE_PADDING } });
