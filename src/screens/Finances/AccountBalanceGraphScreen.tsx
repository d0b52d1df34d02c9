/*
 * Draws the debt of one account by service, using actual_balance as the size of a share, and falls
 * back to the bare Page while useBalance has no balance to give.
 */
import { Page } from '#/components/page/Page';
import { useParams } from '#/core/NavigationService';
import { DebtStructure } from './DebtStructure';
import { useBalance } from './useBalance';

/** Which services the debt of a personal account consists of. */
export function AccountBalanceGraphScreen() {
  const { balance, page } = useBalance(useParams('AccountBalanceGraph').id);
  if (!balance) return <Page {...page} />;
  return (
    <DebtStructure
      {...balance}
      amount={balance.balance}
      amountOf={({ actual_balance }) => actual_balance}
    />
  );
}
