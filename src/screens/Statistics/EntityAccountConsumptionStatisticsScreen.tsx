/*
 * Lists what a premise used, period by period, and shows the tariff zones of one period in a
 * sheet. The filter around the list yields the query, with which the list asks the server for ten
 * items at a time. Pressing a row stores its item, which feeds both the rows and the legend of the
 * sheet; closing the sheet clears it again.
 */
import { useState } from 'react';
import { ChartLegend } from '#/components/charts/ChartLegend';
import { PagedList } from '#/components/page/PagedList';
import { useOutdated } from '#/components/page/useOutdated';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import { serviceIcon } from '#/components/style/servicePresentation';
import { zoneColors } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { EntityConsumptionItem } from '#/core/api/records';
import { zones } from '#/core/constants';
import { useParams } from '#/core/NavigationService';
import { useAppSelector } from '#/store/store';
import { ContractFilter, type PremiseQuery } from './ContractFilter';

/** What a premise of a contract used of a service. No control leads here yet. */
export function EntityAccountConsumptionStatisticsScreen() {
  const { accountId } = useParams('EntityAccountConsumptionStatistics');
  return (
    <ContractFilter accountId={accountId}>
      {(query) => <Consumptions query={query} />}
    </ContractFilter>
  );
}

function Consumptions({ query }: { query: PremiseQuery }) {
  const [chosen, setChosen] = useState<EntityConsumptionItem>();
  const pages = usePages<EntityConsumptionItem>(10, async (part) => {
    // The fields of the page are spread last, so they win over a field of the same name in the
    // filter's query.
    const { content } = await KvApi.getEntityConsumptions({ ...query, ...part });
    return content.consumptions;
  });
  const drafts = useAppSelector(({ readings }) => readings.drafts);
  useOutdated(drafts, pages.refresh);
  return (
    <>
      <PagedList
        pages={pages}
        empty="Нет начислений за выбранный период"
        renderRow={(item, _, isLast) => (
          <PageRow
            iconName="graph-column"
            title={item.period_formatted}
            isLastElement={isLast}
            onPress={() => setChosen(item)}
          />
        )}
      />
      <DetailSheet
        details={chosen && detailsOf(chosen, String(query.service_id))}
        onClose={() => setChosen(undefined)}
      >
        <ChartLegend entries={zoneEntries(chosen)} />
      </DetailSheet>
    </>
  );
}

/**
 * The last row has a title and no body: it heads the zone figures, which the sheet gets as its
 * child.
 */
const detailsOf = (item: EntityConsumptionItem, serviceCode: string): Details => ({
  iconName: serviceIcon(serviceCode),
  title: item.service,
  rows: [
    { title: 'Период потребления', body: item.period_formatted },
    { title: 'Услуга', body: item.service },
    { title: 'Потребление, квт.ч.' },
  ],
});

/**
 * Without an item there are no entries. A zone without a volume is left out, yet the others keep
 * their colours, because the index counts through all zones: if just the second zone was used, its
 * entry takes zoneColors[1] and not zoneColors[0].
 */
const zoneEntries = (item?: EntityConsumptionItem) =>
  zones.flatMap((zone, index) => {
    const used = item?.volume?.[zone];
    return used ? { title: used.name, value: used.formatted_value, color: zoneColors[index] } : [];
  });
