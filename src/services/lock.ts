import { keyValue } from '#/platform/keyValue';
import { onWrittenElsewhere } from '#/platform/vault';
import { store } from '#/store/store';
import { switchTo } from './switchTo';

const LOCKED_AT = 'korvilan.locked';

/** The customer leaves the session behind the PIN, in every browser tab. */
export function lock() {
  store.dispatch(switchTo(null));
  keyValue.set(LOCKED_AT, String(Date.now())).catch(() => {});
}

export const lockWithOtherTabs = () =>
  onWrittenElsewhere(LOCKED_AT, () => {
    if (store.getState().auth.isLogged) store.dispatch(switchTo(null));
  });
