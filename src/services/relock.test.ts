/*
 * Takes the application away and back under a replaced clock, through the listener that
 * startListenLogout registers, and checks whether isLogged survives.
 */
import { onAppState } from '#/platform/appState';
import { setIsLogged } from '#/store/slices/auth';
import { store } from '#/store/store';
import { startListenLogout, stopListenLogout } from './relock';

jest.mock('#/platform/appState', () => ({ onAppState: jest.fn(() => () => {}) }));

test.each([
  ['60:59 away', 'background', 60 * 60 + 59, true],
  ['61:00 away', 'background', 61 * 60, null],
  ['61:00 behind a system dialog', 'inactive', 61 * 60, true],
] as const)('%s', (_, state, seconds, isLogged) => {
  store.dispatch(setIsLogged(true));
  startListenLogout();
  const listener = jest.mocked(onAppState).mock.lastCall?.[0];
  const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
  listener?.(state);
  clock.mockReturnValue(seconds * 1000);
  listener?.('active');
  expect(store.getState().auth.isLogged).toBe(isLogged);
  // Ends the subscription; otherwise startListenLogout would return early in the next case and
  // register nothing.
  stopListenLogout();
});
