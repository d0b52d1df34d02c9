/** @jest-environment node */
import { keyValue } from '#/platform/keyValue';
import { secureStore } from '#/platform/secureStore';
import { migrateAppToPersist } from './migration';
import { setUserAccounts } from './slices/user';
import { ready, startStore, store } from './store';

const legacy = {
  type: 'contact',
  login: 'old',
  password: 'legacy',
  clientType: 'individual',
} as const;

test('data of earlier versions are erased only after they are taken over', async () => {
  await ready;
  await keyValue.set('user_auth_data', JSON.stringify(legacy));
  await keyValue.set('user_auth_all_data', JSON.stringify([legacy]));
  const secrets = jest.spyOn(secureStore, 'get');
  const removed = jest.spyOn(secureStore, 'remove');

  // Only the first read of a lock fails. That rejects the whole `Promise.all`, before anything is
  // saved or removed, so the old entries must still be there.
  secrets.mockRejectedValueOnce(new Error('Хранилище закрыто'));
  await expect(store.dispatch(migrateAppToPersist())).rejects.toThrow('Хранилище закрыто');
  expect(store.getState().app.isMigrated).toBe(false);
  expect(await keyValue.get('user_auth_data')).not.toBeNull();

  secrets.mockImplementation(async (key) =>
    key === 'PIN_CODE__PIN_CODE' ? '{"enabled":true,"pin":"1234"}' : null,
  );
  const set = { ...legacy, login: 'new' };
  // Stands for a sign-in made between the failed attempt and the retry. The old one is missing
  // from this list and goes in front of it: 'old', then 'new'.
  store.dispatch(setUserAccounts([set]));
  await store.dispatch(migrateAppToPersist());
  expect(store.getState().app.isMigrated).toBe(true);
  // A second store knows only what storage gives back, so the checks below prove that the
  // migration has saved its result, not just dispatched it.
  const restarted = startStore();
  await restarted.ready;
  const { security, user } = restarted.store.getState();
  expect(user.currentAccount).toEqual(legacy);
  expect(user.accounts.map(({ login }) => login)).toEqual(['old', 'new']);
  expect(security.pinCode).toEqual({ enabled: true, value: '1234' });
  // The clean-up spares the stored state and removes both old sign-in entries.
  expect(await keyValue.keys()).toEqual(['root']);
  expect(removed).toHaveBeenCalledWith('PIN_CODE__PIN_CODE');
});
