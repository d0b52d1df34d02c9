/*
 * Shows the consumption of one meter as a graph, with a picker to switch between the meters of an
 * account. The screen takes the meters from the consumption filter in the store, requests that
 * filter through useLoaded, and keeps the chosen id in local state. The chosen meter goes down to
 * MeterConsumption, which loads its own months and hands them to ConsumptionGraph. The list of
 * meter devices is a side request that adds room names to the picker.
 */
import { useEffect, useState } from 'react';
import { Message } from '#/components/messages/Message';
import { Loading } from '#/components/page/Loading';
import { Page } from '#/components/page/Page';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { useOutdated } from '#/components/page/useOutdated';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { serviceColor, serviceIcon } from '#/components/style/servicePresentation';
import { EventsService } from '#/core/analytics';
import { type Id, sameId } from '#/core/api/endpoint';
import { KvApi } from '#/core/api/KvApi';
import type { ConsumptionItem } from '#/core/api/records';
import { lastMonths, periodQuery } from '#/core/dates';
import { useParams } from '#/core/NavigationService';
import { accountFetchMeterDeviceList } from '#/store/slices/account/meters';
import { getConsumptionFilter } from '#/store/slices/statistics';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { ConsumptionGraph } from './ConsumptionGraph';

/** What the meters of a household's account counted, month by month. */
export function AccountConsumptionStatisticsScreen() {
  const { accountId, metricsSendingAvailable } = useParams('AccountConsumptionStatistics');
  const dispatch = useAppDispatch();
  const filter = useAppSelector(({ statistics }) => statistics.consumptionFilters[accountId]);
  const devices = useAppSelector(({ account }) => account.meterDevices[accountId]?.meters);
  const [chosenId, setChosenId] = useState<Id>();
  // An entry in the store counts as loaded even when it holds no meters; the screen then falls to
  // the empty text below.
  const isLoaded = !!filter;
  // The company wants to know how many look here after the form for readings.
  useEffect(() => {
    if (isLoaded) EventsService.sendEndedEvent('move_send_meters');
  }, [isLoaded]);
  const page = useLoaded(isLoaded, () => {
    // Only tells the rooms: nothing waits for it.
    if (!devices) dispatch(accountFetchMeterDeviceList(accountId));
    return dispatch(getConsumptionFilter(accountId));
  });

  const meters = filter?.meters ?? [];
  // Falls back to the first meter when no id matches the chosen one, as at the start, when nothing
  // is chosen yet. Without meters the result is undefined, and the next line leaves before the
  // picker and the graph need one.
  const meter = meters.find(({ id }) => sameId(id, chosenId)) ?? meters[0];
  if (!meter) return <Page {...page} empty="У вас нет счётчиков" />;

  return (
    <Page>
      <ModalPicker
        title="Выберите счетчик"
        items={meters.map(({ id, number, service_code }) => ({
          id,
          title: `Счетчик №${number}`,
          detail: devices?.[id]?.room,
          subtitle: metricsSendingAvailable ? 'Идет период передачи показаний' : undefined,
          isUrgent: true,
          iconName: serviceIcon(service_code),
          iconBackgroundColor: serviceColor(service_code),
        }))}
        selectedItemId={meter.id}
        onChange={setChosenId}
      />
      <PageContentTitle title="График потребления" />
      <MeterConsumption key={meter.id} accountId={accountId} meter={meter} />
    </Page>
  );
}

const HISTORY = 6;

interface Props {
  accountId: Id;
  meter: { id: Id; number: string; unit: string };
}

/**
 * Mounted with the id of the meter as its key, so another meter starts with fresh state and a load
 * of its own, and the months of the former one can't appear under it.
 */
function MeterConsumption({ accountId, meter }: Props) {
  const [months, setMonths] = useState<ConsumptionItem[]>();
  // Serves both the first load and the reload that useOutdated ties to the drafts of readings. The
  // limit is far above six months of entries, so one request does without paging. Since reverse
  // works in place, it gets a copy and the answer stays as it came.
  const load = async () => {
    const { content } = await KvApi.getConsumptionStatistics({
      account_id: accountId,
      ...periodQuery(lastMonths(HISTORY)),
      limit: 999_999,
      offset: 0,
      meter_id: meter.id,
    });
    // The newest comes first, but time goes from left to right.
    setMonths([...content.services].reverse());
  };
  const page = useLoaded(!!months, load);
  const drafts = useAppSelector(({ readings }) => readings.drafts);
  useOutdated(drafts, load);

  // The error has to be checked before the missing months: after a failed first load months is
  // still undefined, and the loading sign would hide the retry.
  if (page.error) return <Message text={page.error} onRetry={page.onRetry} />;
  if (!months) return <Loading />;
  if (!months.length) {
    return <Message text={`Нет потреблений за выбранный период\nпо счетчику №${meter.number}`} />;
  }
  if (months.length === 1) return <Message text="Недостаточно данных для построения графика" />;
  return <ConsumptionGraph months={months} unit={meter.unit} />;
}
