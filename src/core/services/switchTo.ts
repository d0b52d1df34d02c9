import { NavigationService } from '#/core/navigation/NavigationService';
import { setIsLogged } from '#/store/slices/auth';
import type { Operation } from '#/store/types';

type Route = Parameters<typeof NavigationService.navigate>;

/**
 * Moves the customer between the signed-in application (true), the sign-in stack (false) and the
 * start screen, which decides anew (null), and opens a route there. Going there directly would be
 * lost: the other part exists only after the next render.
 */
export const switchTo =
  (isLogged: boolean | null, ...route: Route | []): Operation =>
  (dispatch) => {
    dispatch(setIsLogged(isLogged));
    NavigationService.restart(isLogged === null ? 'Init' : isLogged ? 'App' : 'Auth', ...route);
  };
