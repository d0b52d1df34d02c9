/*
 * Loads the premises and services of a contract, lets one of each be chosen along with a period,
 * and renders the caller's list for that choice. The choices are local state, and the query is
 * derived from them and the contract on each render. It goes to children and also serves, as a
 * string, as the key of the view around them.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { useLoaded } from '#/components/page/useLoaded';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import type { Option } from '#/components/sheets/OptionList';
import { PeriodFilter } from '#/components/sheets/PeriodFilter';
import { serviceLook } from '#/components/style/servicePresentation';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import { lastMonths, periodQuery } from '#/core/dates';
import { useContract } from './useContract';

/** What a list of a contract's premise is asked for with. */
export interface PremiseQuery {
  organization_id: Id;
  account_id: Id;
  premise_id: Id;
  /**
   * Filled with the code of a service, or with the id of the allServices option.
   */
  service_id: Id;
  period_from: string;
  period_to: string;
}

interface Props {
  accountId: Id;
  /** Offered after the contract's own services, and chosen at first. */
  allServices?: Option;
  /** Gets a key of its own for each choice, so that every choice has its own list. */
  children: (query: PremiseQuery) => ReactNode;
}

/** Chooses a premise, a service and a period; the list for them stands below. */
export function ContractFilter({ accountId, allServices, children }: Props) {
  const contract = useContract(accountId);
  // Both lists are set in one object, so there is no moment at which one is there without the
  // other.
  const [options, setOptions] = useState<{ premises: Option[]; services: Option[] }>();
  const [period, setPeriod] = useState(() => lastMonths(6));
  const [premise, setPremise] = useState<Id>();
  const [service, setService] = useState<Id | undefined>(allServices?.id);

  const page = useLoaded(!!options, async () => {
    // The requests run side by side. If either fails, the loader rejects and options stays
    // undefined, so a half-filled filter can't appear.
    const [premises, services] = await Promise.all([
      KvApi.getPremises({ ...contract, limit: 100, offset: 0 }),
      KvApi.getEntityServices(contract),
    ]);
    // With allServices given, the contract's services also get their look and the extra option
    // comes last: two services make three items. Without it they carry just an id and a title.
    setOptions({
      premises: premises.content.premises.map(({ id, address }) => ({ id, title: address })),
      services: [
        ...services.content.services.map(({ code, name }) => ({
          id: code,
          title: name,
          ...(allServices && serviceLook(code)),
        })),
        ...(allServices ? [allServices] : []),
      ],
    });
  });

  // Until something is chosen, the first item of each list applies. The operator gives way to null
  // and undefined alone, so an id of 0 would be kept.
  const premise_id = premise ?? options?.premises[0]?.id;
  const service_id = service ?? options?.services[0]?.id;
  // Covers both the time before loading and a contract that has no premise or no service. Past
  // this point both ids are defined, as PremiseQuery requires.
  if (!options || premise_id === undefined || service_id === undefined) {
    return <Page {...page} empty="У вас нет услуг или помещений" />;
  }

  // Becomes the key of the list, so it should hold nothing that differs between renders of the
  // same choice: such a field would mount the list anew each time and lose its loaded pages.
  const query = { ...contract, premise_id, service_id, ...periodQuery(period) };
  return (
    <Page scrolls={false}>
      <PageContentBlock separated>
        <CollapsiblePlatform iconName="filter" title="Фильтр" isLastElement>
          <PeriodFilter period={period} onChange={setPeriod} />
          <ModalPicker
            title="Выберите объект"
            iconName="home-roof"
            items={options.premises}
            selectedItemId={premise_id}
            onChange={setPremise}
          />
          <ModalPicker
            title="Выберите услугу"
            iconName="invoice"
            items={options.services}
            selectedItemId={service_id}
            onChange={setService}
            isLastElement
          />
        </CollapsiblePlatform>
      </PageContentBlock>
      <View key={JSON.stringify(query)} style={styles.list}>
        {children(query)}
      </View>
    </Page>
  );
}

/**
 * Lets the keyed view fill the height left under the filter, where it would otherwise be as tall
 * as its content.
 */
const styles = StyleSheet.create({ list: { flex: 1 } });
