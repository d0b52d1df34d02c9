import { onAppState } from '#/platform/appState';
import { setIsLogged } from '#/store/slices/auth';
import { store } from '#/store/store';

/** After more than 60 whole minutes away the start screen asks again who is there. */
const LONGEST_ABSENCE = 61 * 60_000;

let stop: (() => void) | undefined;

export function startListenLogout() {
  if (stop) return;
  let leftAt: number | undefined;
  stop = onAppState((state) => {
    if (state === 'background') leftAt = Date.now();
    if (state !== 'active' || leftAt === undefined) return;
    if (Date.now() - leftAt >= LONGEST_ABSENCE) store.dispatch(setIsLogged(null));
    leftAt = undefined;
  });
}

export function stopListenLogout() {
  stop?.();
  stop = undefined;
}
