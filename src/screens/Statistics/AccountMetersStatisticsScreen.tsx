/*
 * Lists the months with meter readings for a household's account or for one premise of a contract.
 * The two variants differ in their filter, export and request, and each passes a load function to
 * ReadingMonths. That component pages through the readings, groups them into months and opens the
 * month that is pressed. It puts the loaded readings in the store before it navigates, since the
 * details screen takes them from there.
 */
import { type ReactElement, useState } from 'react';
import { ExportTitle } from '#/components/page/ExportTitle';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { PagedList } from '#/components/page/PagedList';
import { useLoaded } from '#/components/page/useLoaded';
import { useOutdated } from '#/components/page/useOutdated';
import { usePages } from '#/components/page/usePages';
import { CollapsiblePlatform } from '#/components/rows/CollapsiblePlatform';
import { PageRow } from '#/components/rows/PageRow';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import type { Option } from '#/components/sheets/OptionList';
import type { Id } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { MeterReadingHistoryItem } from '#/core/api/records';
import { lastMonths, periodQuery } from '#/core/dates';
import { NavigationService, useParams } from '#/core/NavigationService';
import { exportEntityMetersValues, setOpenedReadings } from '#/store/slices/statistics';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { monthsOf } from './readingHistory';
import { useContract } from './useContract';

const TITLE = 'Статистика показаний';

/** The months of the last half year in which readings were given. */
export function AccountMetersStatisticsScreen() {
  // The choice is between two components, not within one, because hooks can't be called
  // conditionally and the contract needs more of them: it also loads premises.
  const isEntity = useAppSelector((state) => state.main.isEntity);
  return isEntity ? <ContractReadings /> : <HouseholdReadings />;
}

/**
 * The initializer runs once, at mount, so each page of the list is asked for with the same bounds,
 * even if the date changes while the screen is open.
 */
const useWindow = () => useState(() => periodQuery(lastMonths(6)))[0];

function HouseholdReadings() {
  const { accountId } = useParams('AccountMetersStatistics');
  const query = { account_id: accountId, ...useWindow() };
  return (
    <Page scrolls={false}>
      <ReadingMonths
        header={<PageContentTitle title={TITLE} />}
        load={async (part) =>
          (await KvApi.getMetersStatistics({ ...query, ...part })).content.services
        }
      />
    </Page>
  );
}

/** A contract has its readings premise by premise. */
function ContractReadings() {
  const { accountId, number } = useParams('AccountMetersStatistics');
  const dispatch = useAppDispatch();
  const contract = useContract(accountId);
  const window = useWindow();
  const [premises, setPremises] = useState<Option[]>();
  const [chosen, setChosen] = useState<Id>();
  // One request brings at most 100 premises, and the picker offers those. Until it succeeds
  // premises stays undefined; an empty list already counts as loaded.
  const page = useLoaded(!!premises, async () => {
    const { content } = await KvApi.getPremises({ ...contract, limit: 100, offset: 0 });
    setPremises(content.premises.map(({ id, address }) => ({ id, title: address })));
  });
  if (!premises) return <Page {...page} />;

  // Derived on each render, not stored: the first premise applies until one is chosen, with no
  // extra state to set after loading. It is also the key of ReadingMonths, so each premise has
  // paging of its own.
  const premise_id = chosen ?? premises[0]?.id;
  // Shared by the list and the export, so that the exported readings cover the same premise and
  // period as those on the screen.
  const query = { ...contract, ...window, premise_id };
  return (
    <Page scrolls={false}>
      <ExportTitle
        title={TITLE}
        write={() => dispatch(exportEntityMetersValues({ ...query, account_number: number }))}
      />
      <PageContentBlock separated>
        <CollapsiblePlatform iconName="filter" title="Фильтр" isLastElement>
          <ModalPicker
            title="Выберите объект"
            iconName="home-roof"
            items={premises}
            selectedItemId={premise_id}
            onChange={setChosen}
            isLastElement
          />
        </CollapsiblePlatform>
      </PageContentBlock>
      <ReadingMonths
        key={premise_id}
        load={async (part) => {
          // The readings are looked for under two names. An empty meter_data is still taken;
          // services steps in when meter_data is null or undefined.
          const { content } = await KvApi.getEntityMetersData({ ...query, ...part });
          return content.meter_data ?? content.services;
        }}
      />
    </Page>
  );
}

interface Props {
  /**
   * May resolve to undefined, which ReadingMonths turns into an empty page.
   */
  load: (part: { limit: number; offset: number }) => Promise<MeterReadingHistoryItem[] | undefined>;
  header?: ReactElement;
}

/** Behind each month are its readings. */
function ReadingMonths({ load, header }: Props) {
  const { accountId, number, isEntity } = useParams('AccountMetersStatistics');
  const dispatch = useAppDispatch();
  // Paging counts readings, 500 at a time, while the list shows months: 40 readings spread over
  // six months make six rows. The grouping is therefore done anew over all loaded rows at each
  // render, and a month split between two pages comes together.
  const pages = usePages<MeterReadingHistoryItem>(500, async (part) => (await load(part)) ?? []);
  const drafts = useAppSelector(({ readings }) => readings.drafts);
  useOutdated(drafts, pages.refresh);

  // Hands over all loaded readings, not just those of the month, because the details screen pages
  // through the months; the period tells it where to start. The dispatch goes first, so that the
  // readings are in the store when that screen opens.
  const open = (period: string) => {
    dispatch(setOpenedReadings(pages.rows));
    NavigationService.navigate('AccountMeterDetailStatistics', {
      accountId,
      number,
      isEntity,
      period,
    });
  };

  return (
    <PagedList
      pages={{ ...pages, rows: monthsOf(pages.rows) }}
      header={header}
      empty="Показаний по заданным параметрам не найдено"
      renderRow={({ period, title }, _, isLast) => (
        <PageRow
          iconName="counter"
          title={title}
          rightIconName="chevron-right"
          isLastElement={isLast}
          onPress={() => open(period)}
        />
      )}
    />
  );
}
