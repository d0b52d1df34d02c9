/*
 * Shows the accruals of an account for one period, as a list of services or as a chart. Both
 * screens get their data through useAccrual, which reads the bill from the store by account id and
 * has it fetched through useLoaded. Until the bill has services they render only the Page, which
 * receives the loading state and the text for an empty bill. In the list, a pressed row puts its
 * service into local state, which feeds the sheet with the details.
 */
import { useState } from 'react';
import { Button } from '#/components/buttons/Button';
import { ButtonsContainer } from '#/components/buttons/ButtonsContainer';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { PageRow } from '#/components/rows/PageRow';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import type { ServiceAccrual } from '#/core/api/records';
import { formatRouble, toKopecks } from '#/core/money';
import { NavigationService, useParams } from '#/core/NavigationService';
import { fetchAccountAccruals } from '#/store/slices/accountAccruals';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { AccrualSheet } from './AccrualSheet';
import { amountColor } from './BalanceParts';
import { DebtStructure } from './DebtStructure';
import { NO_SERVICES } from './useBalance';

/** The bill of the current period, and how its page stands. */
function useAccrual(id: Id) {
  const dispatch = useAppDispatch();
  const accrual = useAppSelector((state) => state.accountAccruals[id]);
  // Undefined means the bill isn't in the store yet; any other value, even one without services,
  // counts as loaded.
  const page = useLoaded(accrual !== undefined, () => dispatch(fetchAccountAccruals(id)));
  // empty holds the text when the bill or its services are missing, and false otherwise. An empty
  // array of services is truthy, so it gives false.
  return { accrual, page: { ...page, empty: !accrual?.services && NO_SERVICES } };
}

/** What was charged for each service in the current period. No control leads here yet. */
export function AccountAccrualsScreen() {
  const { id, number } = useParams('AccountAccruals');
  const { accrual, page } = useAccrual(id);
  // The chosen service; undefined means none is chosen, and closing the sheet sets it back to
  // that. The hook stays above the early return because hooks must run in the same order on each
  // render.
  const [service, setService] = useState<ServiceAccrual>();
  if (!accrual?.services) return <Page {...page} />;

  const { month, year, services, formatted_accrued } = accrual;
  return (
    <Page>
      <PageContentTitle title={`${month}, ${year}`} titleRight={formatRouble(formatted_accrued)} />
      <PageRow title="Начислено за текущий период" titleStyle={{ color: colors.SLATE_GRAY }} />
      {services.map((item, index) => (
        <PageRow
          key={item.id}
          {...serviceLook(item.code)}
          title={item.name}
          right={formatRouble(item.formatted_accrued)}
          rightStyle={{ color: amountColor(toKopecks(item.accrued)) }}
          isLastElement={index === services.length - 1}
          onPress={() => setService(item)}
        />
      ))}
      <ButtonsContainer>
        <Button
          title="Все периоды"
          onPress={() =>
            NavigationService.navigate('AccountAccrualsStatistics', { accountId: id, number })
          }
        />
      </ButtonsContainer>
      <AccrualSheet service={service} onClose={() => setService(undefined)} />
    </Page>
  );
}

/** Which services the bill consists of. */
export function AccountAccrualsGraphScreen() {
  const { accrual, page } = useAccrual(useParams('AccountAccrualsGraph').id);
  if (!accrual?.services) return <Page {...page} />;

  // The bill is spread first, so amount and services given after it take precedence over fields of
  // the same name.
  return (
    <DebtStructure
      {...accrual}
      amount={accrual.accrued}
      services={accrual.services}
      amountOf={({ accrued }) => accrued}
    />
  );
}
