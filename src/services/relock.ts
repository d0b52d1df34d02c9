import { onAppState } from '#/platform/appState';
import { setIsLogged } from '#/store/slices/auth';
import { store } from '#/store/store';

/** After more than 60 whole minutes away the start screen asks again who is there. */
const LONGEST_ABSENCE = 61 * 60_000;

let stop: (() => void) | undefined;
let leftAt: number | undefined;

/** True from the end of a long absence until the start screen has been brought up. */
export const isRelockDue = () => leftAt !== undefined && Date.now() - leftAt >= LONGEST_ABSENCE;

export function startListenLogout() {
  if (stop) return;
  stop = onAppState((state) => {
    if (state === 'background') leftAt = Date.now();
    if (state !== 'active') return;
    if (isRelockDue()) store.dispatch(setIsLogged(null));
    leftAt = undefined;
  });
}

export function stopListenLogout() {
  stop?.();
  stop = undefined;
  leftAt = undefined;
}
