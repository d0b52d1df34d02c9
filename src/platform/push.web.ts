/*
 * Browsers get no pushes: permission is refused, the token is null and no listener is called.
 */
import type { PushListeners } from './pushMessage';

export const requestPushPermission = async (): Promise<boolean> => false;

export const pushToken = async (): Promise<string | null> => null;

export async function listenToPushes(_listeners: PushListeners) {}
