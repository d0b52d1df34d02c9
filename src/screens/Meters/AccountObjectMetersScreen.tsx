/*
 * Lets the user choose an address in a building, then a meter at that address, and send its
 * readings. The list comes from the store by the account in the route. Only the two choices are
 * kept here, and the address, its meters and the shown meter are worked out from the list at each
 * render. The same `load` serves the first sight of the page, a retry and the time after sending.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Page } from '#/components/page/Page';
import { PageContent } from '#/components/page/PageContent';
import { useInSight } from '#/components/page/useInSight';
import { ModalPicker } from '#/components/sheets/ModalPicker';
import { type Id, sameId } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { useParams } from '#/core/NavigationService';
import { accountFetchObjectMeterDeviceList } from '#/store/slices/account/meters';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { DevicesPicker } from './DevicesPicker';
import { MeterSendingComponent } from './MeterSendingComponent';

/** The meters of a building's residents, by their address. No control leads here yet. */
export function AccountObjectMetersScreen() {
  const { accountId } = useParams('AccountObjectMeters');
  const dispatch = useAppDispatch();
  const entry = useAppSelector((state) => state.account.buildingMeters[accountId]);
  const [chosenAddress, chooseAddress] = useState<Id>();
  const [chosenMeter, chooseMeter] = useState<Id>();
  const load = () => dispatch(accountFetchObjectMeterDeviceList(accountId));
  useInSight(load);

  const meters = entry?.meters ?? [];
  // Several meters can share an address, so the set keeps each one once, in order of first
  // appearance: A, B, A gives A, B. A meter without the field goes under an empty address.
  const addresses = [...new Set(meters.map(({ address = '' }) => address))];
  // A choice that a newer list no longer has gives way to the first address, so nothing needs
  // resetting.
  const address = addresses.find((other) => other === chosenAddress) ?? addresses[0];
  const residents = meters.filter((meter) => (meter.address ?? '') === address);
  // A meter chosen at another address is not among these residents, so the first of them is taken.
  const device = residents.find(({ id }) => sameId(id, chosenMeter)) ?? residents[0];

  // The page is loading while there is neither a list nor an error.
  if (!device) {
    return (
      <Page
        isLoading={!entry?.meters && !entry?.isError}
        error={entry?.isError && tryLater('при получении данных')}
        onRetry={load}
        empty="Для выбранного счета не обнаружено счетчиков"
      />
    );
  }
  // The form's key is the meter's id, so warnings dismissed for one meter do not carry over to the
  // next.
  return (
    <Page>
      <PageContent style={styles.content}>
        <ModalPicker
          title="Выберите адрес"
          iconName="home"
          items={addresses.map((title) => ({ id: title, title }))}
          selectedItemId={address}
          onChange={chooseAddress}
        />
        <DevicesPicker
          meters={residents}
          selectedMeterDeviceId={device.id}
          onMeterDeviceChange={chooseMeter}
        />
        <MeterSendingComponent
          key={device.id}
          device={device}
          place={{ account_id: accountId }}
          onSent={load}
        />
      </PageContent>
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { alignSelf: 'center', maxWidth: 640 },
});
