/*
 * Lays out all meters of an account one under another, each with its row, a notice about its data
 * and a reading form. The meters come from the store by account and are loaded through
 * `useInSight` or on a retry. At most one form is told to take the keyboard: that of the first
 * meter open for readings.
 */
import { StyleSheet } from 'react-native';
import { Message } from '#/components/messages/Message';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { useInSight } from '#/components/page/useInSight';
import { PageRow } from '#/components/rows/PageRow';
import { PickerPlaceholder } from '#/components/sheets/ModalPicker';
import { layout } from '#/components/style/theme';
import type { Id } from '#/core/api/endpoint';
import { tryLater } from '#/core/api/failure';
import { accountFetchMeterDeviceList } from '#/store/slices/account/meters';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { buildMeterItem } from './DevicesPicker';
import { MeterSendingComponent } from './MeterSendingComponent';
import { OldDataNotice } from './OldDataNotice';

interface Props {
  accountId: Id;
  /** How often the customer has asked for the latest. */
  refreshes: number;
  /**
   * Handed to the forms as it is; nothing is reloaded here after sending.
   */
  onSent: () => void;
}

/** Every meter of a personal account, each with its own form. */
export function HouseholdMeters({ accountId, refreshes, onSent }: Props) {
  const dispatch = useAppDispatch();
  const entry = useAppSelector((state) => state.account.meterDevices[accountId]);
  // The flag is true once meters are in the store, which marks a repeated load.
  const load = () => dispatch(accountFetchMeterDeviceList(accountId, !!entry?.meters));
  useInSight(load, refreshes);

  // With meters in the store an error leaves them on the page. The check comes before the
  // placeholder, which would otherwise hide a failed first load.
  if (entry?.isError && !entry.meters) {
    return <Message text={tryLater('при получении данных')} onRetry={load} />;
  }
  if (!entry?.meters) return <PickerPlaceholder title="Выберите счетчик" />;

  // The meters are kept by id. An object lists whole-number keys in ascending order, whatever
  // order they were added in.
  const devices = Object.values(entry.meters);
  if (devices.length === 0) return <Message text="Для выбранного счета не обнаружено счетчиков" />;

  // Without an open meter this is undefined, which equals no device, so no form takes the
  // keyboard.
  const first = devices.find(({ status }) => status === 'open');
  // The last block has no separator: of 3 meters, those at 0 and 1 get one.
  return devices.map((device, index) => (
    <PageContentBlock key={device.id} separated={index < devices.length - 1}>
      <PageRow {...buildMeterItem(device)} isLastElement />
      <OldDataNotice accountId={accountId} device={device} style={styles.notice} />
      <MeterSendingComponent
        device={device}
        place={{ account_id: accountId }}
        isFirst={device === first}
        onSent={onSent}
      />
    </PageContentBlock>
  ));
}

const styles = StyleSheet.create({
  notice: { marginHorizontal: layout.PAGE_PADDING, marginBottom: layout.PAGE_PADDING },
});
