/*
 * Lets the customer pick one of a premise's meters and shows its passport, last sent readings and
 * tariffs. The meters are loaded into the store on mounting and read back under the premise's key;
 * the choice itself lives in this component as an id. The meter shown is worked out from both at
 * each render, so a reload brings fresh data for the chosen meter without touching the choice.
 */
import { useEffect, useState } from 'react';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { InfoBlock } from '#/components/rows/InfoBlock';
import type { Id } from '#/core/api/endpoint';
import { sameId } from '#/core/api/endpoint';
import type { PremiseMeterInfo, ZoneValues } from '#/core/api/records';
import { zones } from '#/core/constants';
import { useParams } from '#/core/NavigationService';
import { DevicesPicker } from '#/screens/Meters/DevicesPicker';
import { premiseKey } from '#/store/slices/account/meters';
import { accountPremiseMetersInfo } from '#/store/slices/account/premiseDetails';
import { useAppDispatch, useAppSelector } from '#/store/store';

/** What is known about the meters of a contract's premise. */
export function AccountPremiseMetersScreen() {
  const { organizationId, accountId, premiseId } = useParams('AccountPremiseMeters');
  const dispatch = useAppDispatch();
  const premise = {
    organization_id: organizationId,
    account_id: accountId,
    premise_id: premiseId,
  };
  const entry = useAppSelector((state) => state.account.premiseMetersInfo[premiseKey(premise)]);
  const [chosenId, choose] = useState<Id>();
  // A missing entry gives an empty list, so the lines below need no check of their own.
  const meters = Object.values(entry?.meters ?? {});
  // When no meter matches the choice, the first one stands in. `meter` is therefore undefined only
  // if the list is empty, which is what the page's empty text relies on.
  const meter = meters.find(({ id }) => sameId(id, chosenId)) ?? meters[0];

  const load = () => dispatch(accountPremiseMetersInfo(premise));
  useEffect(() => {
    load();
  }, []);

  return (
    <Page
      isLoading={!entry || entry.isLoading}
      error={entry?.isError && 'Не удалось загрузить приборы учета'}
      onRetry={load}
      empty={!meter && 'У этого объекта нет приборов учета.'}
    >
      {meter && (
        <>
          <DevicesPicker
            meters={meters}
            selectedMeterDeviceId={meter.id}
            onMeterDeviceChange={choose}
          />
          <Passport meter={meter} />
        </>
      )}
    </Page>
  );
}

/**
 * Makes a row for a zone that has a value and drops the others, as `flatMap` flattens their empty
 * arrays away. With the title "Последние переданные показания " and a zone named "День" the label
 * is "Последние переданные показания День"; that is why the title passed in ends in a space.
 */
const zoneRows = (values: ZoneValues | undefined, title = ''): [string, string][] =>
  zones.flatMap((zone) => {
    const value = values?.[zone];
    return value ? [[title + (value.name ?? ''), values[`${zone}_formatted`] ?? '']] : [];
  });

/**
 * Tariffs appear only beside sent readings. A missing `ratio` becomes an empty text, but 0 would
 * be shown as "0".
 */
function Passport({ meter }: { meter: PremiseMeterInfo }) {
  const { sent, transformation_ratio: ratio } = meter;
  return (
    <>
      <PageContentBlock separated>
        <InfoBlock
          title={`${meter.service_name} №${meter.number}`}
          rows={[
            ['Модель', meter.model ?? '-'],
            ['Тип прибора', meter.type || '-'],
            ['Серийный номер', meter.number || '-'],
            ['Дата установки', meter.install_date || '-'],
            ['Дата поверки', meter.verifivation_date || '-'],
            ['Срок поверки', meter.verifivation_period || '-'],
          ]}
        />
      </PageContentBlock>
      {sent && (
        <PageContentBlock separated>
          <InfoBlock
            rows={[
              ['Дата последних переданных показаний', sent.date],
              ...zoneRows(sent, 'Последние переданные показания '),
            ]}
          />
        </PageContentBlock>
      )}
      {sent && meter.tariffs && (
        <PageContentBlock separated>
          <InfoBlock rows={zoneRows(meter.tariffs)} />
        </PageContentBlock>
      )}
      <InfoBlock
        rows={[
          ['Место установки прибора', meter.place],
          ['Трансформаторы тока (номинальный ток, А)', meter.current_transformer],
          ['Трансформаторы напряжения (номинальный ток, В):', meter.voltage_transformer],
          ['Расчетный коэффициент трансформации:', ratio == null ? '' : String(ratio)],
        ]}
      />
    </>
  );
}
