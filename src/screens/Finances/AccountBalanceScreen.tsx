/*
 * Shows the debt of a personal account and splits its services into owed and settled. useBalance
 * supplies the balance, a stale mark and the props of the page; without a balance only the Page is
 * rendered. Pressing a row in either group stores the service in the screen's state, and a sheet
 * then explains how its balance came about. The footer holds the payment button and, when nothing
 * is owed, may suggest automatic payment. ChartButton, exported for a header, leads from here to
 * the charts.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { IconButton } from '#/components/buttons/IconButton';
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { InfoRow } from '#/components/rows/InfoRow';
import { PageRow } from '#/components/rows/PageRow';
import { Sheet } from '#/components/sheets/Sheet';
import { serviceLook } from '#/components/style/servicePresentation';
import { inks, layout } from '#/components/style/theme';
import type { BalanceSummary, ServiceBalance } from '#/core/api/records';
import { formatRouble, formatSum, toKopecks } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { findAccount } from '#/store/slices/account';
import { useAppSelector } from '#/store/store';
import { AdvanceCampaign } from './AdvanceCampaign';
import { AmountHeadline, amountColor, PayButton, StaleNote } from './BalanceParts';
import { NO_SERVICES, useBalance } from './useBalance';

/** What is owed for a personal account, service by service. */
export function AccountBalanceScreen() {
  const { id, number } = useParams('AccountBalance');
  // An account that isn't found in the store counts as not paid automatically, so the suggestion
  // to turn on automatic payment may still appear for it.
  const isPaidByItself = useAppSelector(
    ({ account }) => !!findAccount(account.objects, id)?.auto_payment_enabled,
  );
  const { balance, isStale, page } = useBalance(id);
  // Holds the service whose details are open; undefined keeps the sheet closed.
  const [service, setService] = useState<ServiceBalance>();
  if (!balance) return <Page {...page} />;

  const debt = toKopecks(balance.balance);
  // The two filters complement each other, so a service with a numeric balance lands in one group:
  // 120 is owed, while 0 and an overpayment of -30 are settled. With no services at all owed is
  // empty too, which also allows the automatic payment button.
  const owed = balance.services.filter(({ actual_balance }) => actual_balance > 0);
  const paid = balance.services.filter(({ actual_balance }) => actual_balance <= 0);
  // May be absent; the banner needs both a campaign and its need_to_show_banner flag.
  const campaign = balance.thirteen_bill;
  return (
    <Page
      {...page}
      footer={
        <>
          <PayButton accountId={id} debt={debt} />
          {!owed.length && !isPaidByItself && (
            <Button
              inverted
              title="Подключить автоплатеж"
              onPress={() =>
                NavigationService.navigate('SubscriptionDetail', {
                  id,
                  number,
                  openedBlock: 'autopayment',
                })
              }
            />
          )}
        </>
      }
    >
      {isStale && <StaleNote />}
      <PageContentTitle title={`Счёт за ${balance.month}, ${balance.year}`} />
      <AmountHeadline debt={debt} />
      {campaign?.need_to_show_banner && <AdvanceCampaign accountId={id} campaign={campaign} />}
      <ServiceRows title="Услуги с задолженностью" services={owed} onPress={setService} />
      <ServiceRows title="Услуги без задолженности" services={paid} onPress={setService} />
      {!balance.services.length && <Message text={NO_SERVICES} />}
      <Sheet visible={!!service} onClose={() => setService(undefined)} title={service?.name}>
        {service && <BalanceServiceInfo service={service} balance={balance} />}
      </Sheet>
    </Page>
  );
}

interface RowsProps {
  title: string;
  services: ServiceBalance[];
  /**
   * Receives the whole service rather than its id, so the sheet needs no lookup.
   */
  onPress: (service: ServiceBalance) => void;
}

function ServiceRows({ title, services, onPress }: RowsProps) {
  // An empty group leaves out its title as well.
  if (!services.length) return null;
  return (
    <View>
      <PageContentTitle title={title} />
      {services.map((service, index) => (
        <PageRow
          key={service.id}
          {...serviceLook(service.code)}
          title={service.name}
          right={
            service.actual_balance > 0 ? formatRouble(service.formatted_actual_balance) : 'Оплачено'
          }
          rightStyle={{ color: amountColor(service.actual_balance) }}
          isLastElement={index === services.length - 1}
          onPress={() => onPress(service)}
        />
      ))}
    </View>
  );
}

/** How the balance of a service came about. */
function BalanceServiceInfo({
  service,
  balance,
}: {
  service: ServiceBalance;
  balance: BalanceSummary;
}) {
  // Both are optional in the view: without a formatted payment its row is left out, and without a
  // recalculation no rows are added.
  const { formatted_payed_in_period, recalculation } = service;
  // The sign picks the wording and the colour, and the sum is printed without it. An atStart of
  // -5000 gives "Переплата" with the sum of 5000, while 0 falls under "Задолженность".
  const atStart = toKopecks(service.end_balance);
  return (
    <View style={styles.info}>
      <AmountHeadline debt={toKopecks(service.actual_balance)} />
      <InfoRow
        title={`${atStart >= 0 ? 'Задолженность' : 'Переплата'} на начало ${balance.month_rp} ${balance.year}`}
        body={formatSum(Math.abs(atStart))}
        bodyStyle={{ color: amountColor(atStart) }}
      />
      {!!formatted_payed_in_period && (
        <InfoRow
          title="Оплачено за период"
          body={formatRouble(formatted_payed_in_period)}
          bodyStyle={{ color: inks.GREEN }}
        />
      )}
      {recalculation?.map(({ name, amount, amount_formatted }, index) => (
        <InfoRow
          // Several may have one name; none moves.
          key={index}
          title={name}
          body={amount_formatted}
          bodyStyle={{ color: amountColor(amount) }}
        />
      ))}
    </View>
  );
}

/**
 * Limited to the two chart routes, both of which are opened with an account's id and number.
 */
interface ChartProps {
  route: 'AccountBalanceGraph' | 'AccountAccrualsGraph';
  label: string;
}

/** Stands in the header of what the chart is about. */
export function ChartButton({ route, label }: ChartProps) {
  // Reads the parameters under the AccountBalance route's type and passes them on unchanged, so
  // the chart opens for the account on display. A screen that uses this button must have id and
  // number among its parameters.
  const { id, number } = useParams('AccountBalance');
  return (
    <IconButton
      name="pie-chart-alt"
      label={label}
      onPress={() => NavigationService.navigate(route, { id, number })}
    />
  );
}

const styles = StyleSheet.create({
  info: { paddingHorizontal: layout.PAGE_PADDING },
});
