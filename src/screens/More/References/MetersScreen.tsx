/*
 * Shows the customer's meters grouped by address, and the details of one meter on a screen of its
 * own. Meters come from the settings slice, while the account that goes with them is looked up in
 * the account slice by the id of the object. An ordinary meter is handed over whole in the
 * navigation parameters, so the detail screen loads nothing itself. A virtual one opens a modal
 * for correcting its data instead.
 */
import { useState } from 'react';
import { Message } from '#/components/messages/Message';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { useLoaded } from '#/components/page/useLoaded';
import { InfoBlock } from '#/components/rows/InfoBlock';
import { PageRow } from '#/components/rows/PageRow';
import { layout } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import type { MeterDeviceInfo, ObjectMeters } from '#/core/api/records';
import { NavigationService, useParams } from '#/core/NavigationService';
import { buildMeterItem } from '#/screens/Meters/DevicesPicker';
import { OldDataNotice } from '#/screens/Meters/OldDataNotice';
import { fetchMeterDevices } from '#/store/slices/settings';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { ChangeMeterDataModal } from './ChangeMeterDataModal';

/** Whether its readings are due doesn't matter here. */
const rowOf = ({ id, number, service, code }: MeterDeviceInfo) =>
  buildMeterItem({ id, number, service, code });

/** The meters at each of the customer's addresses. */
export function MetersScreen() {
  const dispatch = useAppDispatch();
  // Undefined means not loaded yet, while an empty array means loaded with no meters. The code
  // below relies on the difference: the text for an empty page needs a length of exactly 0.
  const objects = useAppSelector((state) => state.settings.meterDevices);
  const places = useAppSelector((state) => state.account.objects);
  // The virtual meter whose data is being corrected. Undefined again once the modal calls onClose.
  const [changed, setChanged] = useState<MeterDeviceInfo>();
  const page = useLoaded(!!objects, () => dispatch(fetchMeterDevices()), { isRefreshed: true });

  // Takes the first account of the place with the same id as the object. The result is undefined
  // when no place matches or the place has no accounts, so whoever receives it must cope with
  // that.
  const accountAt = (object?: ObjectMeters) =>
    places.find(({ id }) => sameId(id, object?.id))?.accounts[0]?.id;

  // The modal stands once, outside the loop, and knows only the chosen meter. Its account is
  // therefore found backwards: first the object whose meters include that id, then accountAt for
  // that object.
  return (
    <Page {...page} empty={objects?.length === 0 && 'У вас нет ни одного счётчика'}>
      {objects?.map((object, index) => (
        <PageContentBlock key={object.id} separated={index < objects.length - 1}>
          <PageContentTitle title={object.address} />
          {!object.meters.length && <Message text="У вас нет ни одного счётчика в этом объекте" />}
          {object.meters.map((meter, place) => (
            <PageRow
              key={meter.id}
              {...rowOf(meter)}
              subtitle={meter.is_virtual ? 'Необходимо обновить данные' : undefined}
              rightIconName="chevron-right"
              isLastElement={place === object.meters.length - 1}
              onPress={() =>
                meter.is_virtual
                  ? setChanged(meter)
                  : NavigationService.navigate('SettingsMeterDetail', {
                      item: meter,
                      accountId: accountAt(object),
                    })
              }
            />
          ))}
        </PageContentBlock>
      ))}
      <ChangeMeterDataModal
        item={changed}
        accountId={accountAt(
          objects?.find(({ meters }) => meters.some(({ id }) => sameId(id, changed?.id))),
        )}
        onClose={() => setChanged(undefined)}
      />
    </Page>
  );
}

/** The passport of a meter. */
export function MeterDetailScreen() {
  const { item, accountId } = useParams('SettingsMeterDetail');
  // Rows without a unit are filtered out below. A meter with tariff1 and tariff2 but no tariff3
  // gets two rows, Т1 and Т2. The tuple type keeps each pair as label and value, where inference
  // would give plain arrays.
  const units: [string, string | undefined][] = [
    ['Т1:', item.tariff1],
    ['Т2:', item.tariff2],
    ['Т3:', item.tariff3],
  ];
  // The number of digits is turned into text with ?? and not ||, so a 0 would still be printed and
  // only a missing value leaves the row blank.
  return (
    <Page>
      <OldDataNotice accountId={accountId} device={item} style={{ margin: layout.PAGE_PADDING }} />
      <InfoBlock
        title="Общая информация"
        rows={[
          ['Производитель:', item.manufacturer],
          ['Марка:', item.mark],
          ['Модель:', item.model],
          ['Серийный номер:', item.number],
          ['Значность:', String(item.digits ?? '')],
        ]}
      />
      <InfoBlock title="Единица измерения" rows={units.filter(([, unit]) => unit)} />
      <InfoBlock
        title="Даты"
        rows={[
          ['Дата установки:', item.installed_date],
          ['Дата последней поверки:', item.verification_date],
          ['Следующая поверка:', item.verification_period],
        ]}
      />
    </Page>
  );
}
