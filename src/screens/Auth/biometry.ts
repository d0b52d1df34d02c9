/*
 * Matches the biometrics of the device to a title, an icon, an event and a save action, and asks
 * for the check itself. The keys of the table also index the security state, so the two must keep
 * the same names.
 */
import { type BiometricKind, biometricKind, checkBiometrics } from '#/platform/biometrics';
import { device } from '#/platform/device';
import {
  type SecurityState,
  saveFaceId,
  saveFingerPrint,
  saveTouchId,
} from '#/store/slices/security';

/** What can stand in for the PIN, each with its switch in the settings. */
const biometry = {
  faceId: { title: 'Вход по Face ID', iconName: 'face-id', event: 'face_id', save: saveFaceId },
  touchId: {
    title: 'Вход по Touch ID',
    iconName: 'touch-id',
    event: 'touch_id',
    save: saveTouchId,
  },
  fingerprint: {
    title: 'Вход по отпечатку пальца',
    iconName: 'touch-id',
    event: 'touch_id',
    save: saveFingerPrint,
  },
} as const;

type Biometry = keyof typeof biometry;

const ofApple: Record<BiometricKind, Biometry> = { face: 'faceId', fingerprint: 'touchId' };

/** What this device offers. */
export async function findBiometry() {
  // A failed query counts as a device without biometrics.
  const kind = await biometricKind().catch(() => null);
  if (!kind) return null;
  // Outside iOS the kind makes no difference: a face gives the fingerprint entry too.
  const name = device.os === 'ios' ? ofApple[kind] : 'fingerprint';
  return { name, ...biometry[name] };
}

/** What the customer has switched on. */
export function chosenBiometry(security: SecurityState) {
  const names = Object.keys(biometry) as Biometry[];
  // The first enabled one in the table's order wins; with none, the result is undefined.
  const name = names.find((each) => security[each].enabled);
  return name && biometry[name];
}

export const passBiometry = () =>
  checkBiometrics({
    title: 'Отпечаток пальца',
    hint: 'Прикоснитесь к сенсору',
    cancel: 'Отмена',
  }).catch(() => false);
