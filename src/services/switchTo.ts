import { NavigationService } from '#/core/NavigationService';
import { setIsLogged } from '#/store/slices/auth';
import { isLocked } from '#/store/slices/security';
import { forgetPasswords } from '#/store/slices/user';
import type { Operation } from '#/store/types';
import { LogoutService } from './LogoutService';

type Route = Parameters<typeof NavigationService.navigate>;

/**
 * Moves the customer between the signed-in application (true), the sign-in stack (false) and the
 * start screen, which decides anew (null), and opens a route there. Going there directly would be
 * lost: the other part exists only after the next render.
 */
export const switchTo =
  (isLogged: boolean | null, ...route: Route | []): Operation =>
  (dispatch, getState) => {
    // Or the sign-in form, filled in, would lead from the start screen around the lock.
    if (isLogged === false && isLocked(getState())) dispatch(forgetPasswords());
    // A session that nobody has come back to ends here: whoever signs in next finds nothing of it.
    if (isLogged === false && getState().user.token) LogoutService.endSession();
    else dispatch(setIsLogged(isLogged));
    NavigationService.restart(isLogged === null ? 'Init' : isLogged ? 'App' : 'Auth', ...route);
  };
