/*
 * Describes the browser in the same shape as a phone, and names it by a random identifier kept in
 * keyValue.
 */
import Constants from 'expo-constants';
import { Dimensions, useWindowDimensions } from 'react-native';
import type { DeviceFacts } from './deviceFacts';
import { keyValue } from './keyValue';

const TABLET_WIDTH = 768;
const ID_KEY = 'korvilan.device-id';

export const device: DeviceFacts = {
  os: 'android',
  isWeb: true,
  version: Constants.expoConfig?.version ?? '',
  build: '1',
  systemVersion: '',
  name: Constants.deviceName ?? '',
  isTablet: Dimensions.get('window').width >= TABLET_WIDTH,
};

/**
 * Sixteen random bytes become 32 hex digits; the padding writes a byte of 10 as '0a', not 'a'.
 */
async function findOrMakeId() {
  const stored = await keyValue.get(ID_KEY);
  if (stored) return stored;
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const id = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  // Where storing fails, the identifier still serves until the page is reloaded.
  await keyValue.set(ID_KEY, id).catch(() => {});
  return id;
}

let id: Promise<string> | undefined;

/** Names this browser as long as its site data last. */
export const deviceId = (): Promise<string> => {
  // Keeps the promise rather than its result, so that calls made during the first search don't
  // each make an identifier.
  id ??= findOrMakeId();
  return id;
};

/**
 * Follows the window as it is resized, while device.isTablet keeps the width found at loading.
 */
export const useIsTablet = (): boolean => useWindowDimensions().width >= TABLET_WIDTH;
