import { KvApi } from '#/core/api/KvApi';
import { Response } from '#/core/api/Response';
import type { UserToken } from '#/core/api/records';
import { NavigationService } from '#/core/NavigationService';
import { onAppState } from '#/platform/appState';
import { keyValue } from '#/platform/keyValue';
import { changePlace } from '#/platform/questionQueue';
import { exclusively, onWrittenElsewhere } from '#/platform/vault';
import {
  customerOf,
  isLocked,
  isLogged,
  sessionProved,
  sessionRefused,
  startedAnew,
} from '#/store/session';
import { isToken, saveTokens, tokenOf } from '#/store/slices/user';
import { followOtherTabs, save, store, storedUser, until } from '#/store/store';
import type { RootState } from '#/store/types';
import { LogoutService } from './LogoutService';

/** After more than 60 whole minutes away the start screen asks again who is there. */
const LONGEST_ABSENCE = 61 * 60_000;
const LOCKED_AT = 'korvilan.locked';

const isIn = ({ auth }: RootState) => auth.stage === 'in';

/** Resolves once a customer is in whose session has proved good, and pages can be opened. */
export async function untilIn() {
  await until(isIn);
  await NavigationService.untilDrawn('App');
}

/**
 * For what a customer begins now. What it comes to is told at once, or when the same customer is back
 * after a lock or a lost session; nobody else is told.
 */
export function presence() {
  const { auth, user } = store.getState();
  const wasAway = () => store.getState().auth.turn !== auth.turn;
  const isPassedOn = () => store.getState().user.owner !== user.owner;
  const untilBack = async () => {
    if (!wasAway()) return;
    await until((state) => isPassedOn() || isIn(state));
    if (isPassedOn()) throw Response.cancelled();
    await NavigationService.untilDrawn('App');
  };
  return { wasAway, isPassedOn, untilBack };
}

/** For an answer that the customer waits for: lost with the session, it is asked for again once he is back. */
export async function persistently<Result>(ask: () => Promise<Result>): Promise<Result> {
  const { wasAway, untilBack } = presence();
  return ask().catch(async (error) => {
    if (!wasAway()) throw error;
    await untilBack();
    return ask();
  });
}

/** How a refresh is answered whose token has had its day. Anything else, such as a lost call, may pass. */
const REFUSALS = [400, 401, 403];

function isRefusal(error: unknown) {
  if (!(error instanceof Response) || !error.reply) return false;
  const { status } = error.reply;
  return status < 300 ? error.errorCode !== null : REFUSALS.includes(status);
}

/** Browser tabs may share a session, and a refresh token works once: another tab may have used it. */
async function refresh({ access_token, refresh_token }: UserToken) {
  const isPresent = () => store.getState().user.token?.access_token === access_token;
  try {
    const { content } = await KvApi.refreshToken({ refresh_token });
    if (isPresent()) store.dispatch(saveTokens(tokenOf(content)));
    await save().catch(() => {});
  } catch (error) {
    const stored = await storedUser();
    const token = stored?.token ?? undefined;
    // Secrets that can't be read come back empty.
    const isRenewed = isToken(token) && token.refresh_token !== refresh_token;
    if (!isPresent() || !isRenewed || stored?.owner !== store.getState().user.owner) throw error;
    store.dispatch(saveTokens(token));
  }
}

let renewal: { of: string; done: Promise<void> } | undefined;

/** Calls refused together share one refresh. Its refusal ends their session, and no other. */
async function renew(refused: UserToken) {
  const { token } = store.getState().user;
  if (!token) throw Response.undefinedError();
  const of = refused.access_token;
  // Another call may have brought the new tokens while this one was on its way.
  if (token.access_token !== of) return;
  if (renewal?.of !== of) {
    // The next tab finds the new tokens stored.
    const done = exclusively(() => refresh(refused), 'korvilan.refresh').catch((error) => {
      if (isRefusal(error)) store.dispatch(sessionRefused(refused));
      throw error;
    });
    renewal = { of, done };
    done
      .catch(() => {})
      .finally(() => {
        renewal = undefined;
      });
  }
  await renewal.done;
}

KvApi.connect({
  renew,
  presence,
  onAnswer: (session) => {
    if (store.getState().auth.stage === 'entered') store.dispatch(sessionProved(session));
  },
});

/** The customer leaves the session behind the PIN, in every browser tab. */
export function lock() {
  store.dispatch(startedAnew());
  keyValue.set(LOCKED_AT, String(Date.now())).catch(() => {});
}

let leftAt: number | undefined;

/** A pressed message brings the application up before the device says that it is back. */
export function endAbsence() {
  const isLong = leftAt !== undefined && Date.now() - leftAt >= LONGEST_ABSENCE;
  leftAt = undefined;
  if (isLong) store.dispatch(startedAnew());
}

/** Does what follows when somebody else, or nobody, is at the device. `start` finds out who is there. */
export function followSession(start: () => void) {
  let former = store.getState();
  store.subscribe(() => {
    const before = former;
    const now = store.getState();
    former = now;
    const isNewTurn = now.auth.turn !== before.auth.turn;
    // Nobody finds a question open that was asked of somebody else.
    if (isNewTurn || isLocked(now) !== isLocked(before)) changePlace(isLocked(now));
    if (customerOf(before) !== null && customerOf(now) !== customerOf(before)) {
      LogoutService.closePages(before.user, now.user);
    }
    if (now.user.owner !== before.user.owner) LogoutService.erase();
    if (isNewTurn && isLogged(now) === null) start();
  });

  followOtherTabs();
  onWrittenElsewhere(LOCKED_AT, () => store.dispatch(startedAnew()));
  onAppState((state) => {
    if (state === 'background') leftAt = Date.now();
    if (state === 'active') endAbsence();
  });
  start();
}
