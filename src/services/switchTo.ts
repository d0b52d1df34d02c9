import { NavigationService } from '#/core/NavigationService';
import { setIsLogged } from '#/store/slices/auth';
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
    // A session that nobody has come back to ends here: whoever signs in next finds nothing of it.
    if (isLogged === false && getState().user.token) LogoutService.endSession();
    else dispatch(setIsLogged(isLogged));
    NavigationService.restart(isLogged === null ? 'Init' : isLogged ? 'App' : 'Auth', ...route);
  };
