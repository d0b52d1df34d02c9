/*
 * Keeps strings on the phone through AsyncStorage; a failed call rejects, and the caller has to
 * handle it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

export const keyValue = {
  get: (key: string): Promise<string | null> => AsyncStorage.getItem(key),
  set: (key: string, value: string): Promise<void> => AsyncStorage.setItem(key, value),
  remove: (key: string): Promise<void> => AsyncStorage.removeItem(key),
  // Copied because AsyncStorage gives a readonly array.
  keys: async (): Promise<string[]> => [...(await AsyncStorage.getAllKeys())],
  removeMany: (keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys),
};
