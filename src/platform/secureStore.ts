import * as SecureStore from 'expo-secure-store';

/** Readable after the first unlock since the phone started, and never copied to another phone. */
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** For tokens, passwords and the PIN. Keys hold letters, digits, ".", "-" and "_". */
export const secureStore = {
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options),
};
