import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { toKopecks } from '#/core/money';
import { useParams } from '#/core/NavigationService';
import { AmountHeadline } from './BalanceParts';
import { ServiceShares } from './ServiceShares';
import { useBalance } from './useBalance';

/** Which services the debt of a personal account consists of. */
export function AccountBalanceGraphScreen() {
  const { balance, page } = useBalance(useParams('AccountBalanceGraph').id);
  if (!balance) return <Page {...page} />;

  const owed = balance.services.filter(({ actual_balance }) => actual_balance > 0);
  return (
    <Page>
      <AmountHeadline
        debt={toKopecks(balance.balance)}
        caption={`Структура долга за ${balance.month}, ${balance.year}`}
      />
      <ServiceShares services={owed} amountOf={(service) => service.actual_balance} />
      {!owed.length && <Message text="У вас нет услуг с задолженностью" />}
    </Page>
  );
}
