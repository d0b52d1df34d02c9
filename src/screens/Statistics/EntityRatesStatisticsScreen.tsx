/*
 * Lists the tariff changes of a contract's premise and shows one of them in a sheet. The filter
 * passes down a query, here with an entry for all services among its choices, and the list fetches
 * its pages with it. The chosen rate is the one piece of state: setting it gives the sheet its
 * details, clearing it closes the sheet.
 */
import { useState } from 'react';
import { PagedList } from '#/components/page/PagedList';
import { usePages } from '#/components/page/usePages';
import { PageRow } from '#/components/rows/PageRow';
import { DetailSheet, type Details } from '#/components/sheets/DetailSheet';
import { serviceColor, serviceIcon, serviceLook } from '#/components/style/servicePresentation';
import { colors } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { EntityRatesItem } from '#/core/api/records';
import { useParams } from '#/core/NavigationService';
import { ContractFilter, type PremiseQuery } from './ContractFilter';

/**
 * One change of a tariff, taken from the inner list of a group in the answer.
 */
type Rate = EntityRatesItem['rates'][number];

/** "null" is how the server is asked for all services. */
const allServices = {
  id: 'null',
  title: 'Все услуги',
  iconName: 'tachometer',
  iconBackgroundColor: colors.GAINSBOROUGH,
} as const;

/** How the tariffs of a contract's premise changed. No control leads here yet. */
export function EntityRatesStatisticsScreen() {
  const { accountId } = useParams('EntityRatesStatistics');
  return (
    <ContractFilter accountId={accountId} allServices={allServices}>
      {(query) => <Rates query={query} />}
    </ContractFilter>
  );
}

function Rates({ query }: { query: PremiseQuery }) {
  const [chosen, setChosen] = useState<Rate>();
  const pages = usePages<Rate>(10, async (part) => {
    const { content } = await KvApi.getEntityRatesStatistics({ ...query, ...part });
    // The answer holds groups under keys, each with its own rates. The keys are dropped and the
    // groups joined into one flat list: groups of two and three rates become five rows.
    return Object.values(content.rates).flatMap(({ rates }) => rates);
  });
  return (
    <>
      <PagedList
        pages={pages}
        empty="Изменений тарифов по заданным параметрам не обнаружено"
        renderRow={(rate, _, isLast) => (
          <PageRow
            {...serviceLook(rate.code)}
            title={rate.service_name}
            subtitle={rate.period_name}
            isLastElement={isLast}
            onPress={() => setChosen(rate)}
          />
        )}
      />
      <DetailSheet details={chosen && detailsOf(chosen)} onClose={() => setChosen(undefined)} />
    </>
  );
}

function detailsOf(rate: Rate): Details {
  // Just null and undefined fall back to 'default'; an id of 0 stays '0'. The string then picks
  // both icon and colour, so the two belong to the same service.
  const service = String(rate.service_id ?? 'default');
  return {
    iconName: serviceIcon(service),
    iconBackgroundColor: serviceColor(service),
    title: rate.service_name,
    rows: [
      { title: 'Дата изменения тарифа', body: rate.period_name },
      { title: 'Название услуги', body: rate.service_name },
      { title: 'Название тарифа', body: rate.rate_name },
      { title: 'Цена', body: rate.price_formatted_uom },
    ],
  };
}
