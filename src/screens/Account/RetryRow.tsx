import { PageRow } from '#/components/rows/PageRow';
import { colors } from '#/components/style/theme';

interface Props {
  /** What could not be loaded again; the page shows what it had. */
  title: string;
  isBusy?: boolean;
  onPress: () => void;
}

export const RetryRow = (props: Props) => (
  <PageRow
    iconName="refresh-o"
    iconBackgroundColor={colors.DEEP_CARMINE_PINK}
    subtitle="Повторить"
    isUrgent
    {...props}
  />
);
