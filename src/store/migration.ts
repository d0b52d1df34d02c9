import { logTheError } from '#/core/analytics';
import { keyValue } from '#/platform/keyValue';
import { secureStore } from '#/platform/secureStore';
import { ENTRY } from './persistence';
import { signInChosen } from './session';
import { changeLoadingText, migrated } from './slices/app';
import { type PinCode, saveFaceId, saveFingerPrint, savePin, saveTouchId } from './slices/security';
import { isSameSignIn, type SavedUserAccount, setUserAccounts } from './slices/user';
import { save } from './store';
import type { Operation } from './types';

/** Where earlier versions kept their data. */
const SIGN_IN = 'user_auth_data';
const SIGN_INS = 'user_auth_all_data';
const LOCKS = ['PIN_CODE', 'FACE_ID', 'TOUCH_ID', 'FINGERPRINT'].map((name) => `PIN_CODE__${name}`);

interface Lock {
  enabled?: boolean;
  pin?: string;
}

async function readSignIn<Content>(key: string): Promise<Content | null> {
  const text = await keyValue.get(key);
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    // The parser's own message would quote the text, and with it a password.
    logTheError(`migration ${key}`, 'Запись не читается');
    return null;
  }
}

async function readLock(key: string): Promise<Lock | null> {
  const text = await secureStore.get(key);
  return text ? JSON.parse(text) : null;
}

/**
 * Takes over what earlier versions remembered and then erases it. A failure leaves the old data
 * where they are and `isMigrated` false, so the next start tries again; what the customer has set
 * in between stays.
 */
export const migrateAppToPersist = (): Operation<Promise<void>> => async (dispatch, getState) => {
  dispatch(changeLoadingText('Миграция на новое хранилище...'));
  const [current, all, [pin, face, touch, fingerprint]] = await Promise.all([
    readSignIn<SavedUserAccount>(SIGN_IN),
    readSignIn<SavedUserAccount[]>(SIGN_INS),
    Promise.all(LOCKS.map(readLock)),
  ]);

  dispatch(changeLoadingText('Сохранение данных в новом хранилище...'));
  const { user, security } = getState();
  if (current && !user.currentAccount) dispatch(signInChosen(current));
  const missing = (all ?? []).filter((account) => !user.accounts.some(isSameSignIn(account)));
  dispatch(setUserAccounts([...missing, ...user.accounts]));
  if (pin?.enabled && pin.pin && !security.pinCode.enabled) {
    dispatch(savePin({ enabled: true, value: pin.pin } satisfies PinCode));
    dispatch(saveFaceId({ enabled: face?.enabled === true }));
    dispatch(saveTouchId({ enabled: touch?.enabled === true }));
    dispatch(saveFingerPrint({ enabled: fingerprint?.enabled === true }));
  }
  await save();

  dispatch(changeLoadingText('Очистка старого хранилища...'));
  const keys = await keyValue.keys();
  await keyValue.removeMany(keys.filter((key) => key !== ENTRY && !key.startsWith('korvilan.')));
  for (const key of LOCKS) await secureStore.remove(key);
  dispatch(migrated());
};
