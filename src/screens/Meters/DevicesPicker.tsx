/*
 * Turns meters into rows and offers them in a picker. The building of a row stands apart from the
 * picker because a list of meters uses it for single rows too. With an account in `roomsOf`, rows
 * can also be edited, and `RoomSteps` takes over for the chosen meter.
 */
import { ModalPicker } from '#/components/sheets/ModalPicker';
import type { Option } from '#/components/sheets/OptionList';
import { serviceColor, serviceIcon } from '#/components/style/servicePresentation';
import type { Id } from '#/core/api/endpoint';
import type { MeterDevice, MeterStatus } from '#/core/api/records';
import { RoomSteps } from './RoomSteps';

/**
 * The record covers every `MeterStatus`, so a new status does not compile without its text.
 */
const STATUSES: Record<MeterStatus, string> = {
  open: 'Идет период передачи показаний',
  closed: 'Период передачи еще не наступил',
  blocked: 'Вышел срок поверки',
  sent: 'Показания переданы',
};

/** What tells one meter from another. */
type MeterFace = Pick<MeterDevice, 'id' | 'number' | 'code' | 'room'> & {
  service?: { code: string };
  status?: MeterStatus;
};

/** A meter as a row. */
export function buildMeterItem({ id, number, service, code, room, status }: MeterFace): Option {
  // The kind may come with the service or with the meter itself; the service goes first. It
  // decides both the icon and its background.
  const kind = service?.code ?? code ?? '';
  return {
    id,
    title: `Счетчик №${number}`,
    detail: room,
    subtitle: status && STATUSES[status],
    isUrgent: status === 'open',
    iconName: serviceIcon(kind),
    iconBackgroundColor: serviceColor(kind),
  };
}

interface Props {
  meters: MeterFace[];
  selectedMeterDeviceId?: Id;
  onMeterDeviceChange: (id: Id) => void;
  /** The household's account whose customer may name the meters' rooms here. No page gives one. */
  roomsOf?: Id;
}

/**
 * `roomsOf` is compared with undefined and not tested for truth, so an account with id 0 would
 * still allow editing.
 */
export const DevicesPicker = ({
  meters,
  selectedMeterDeviceId,
  onMeterDeviceChange,
  roomsOf,
}: Props) => (
  <ModalPicker
    title="Выберите счетчик"
    items={meters.map(buildMeterItem)}
    selectedItemId={selectedMeterDeviceId}
    onChange={onMeterDeviceChange}
    isLastElement
    edit={
      roomsOf === undefined
        ? undefined
        : (meterId, onDone) => <RoomSteps accountId={roomsOf} meterId={meterId} onDone={onDone} />
    }
  />
);
