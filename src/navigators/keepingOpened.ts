import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

/** How a stack is laid out in windows that have room for its first page beside it. */
interface Split {
  /** The page that leaves the stack and stands to its left for good. */
  beside: string;
  /** With which the stack may then begin; the first of them opens by itself. */
  first: readonly string[];
}

/**
 * A window may become wide or narrow at any time, a phone's by being turned. What the customer has
 * opened stays, above the page with which the stack begins in such a window; what has opened by
 * itself goes.
 */
export const keepingOpened =
  ({ beside, first }: Split) =>
  <State extends NavigationState, Action extends NavigationAction>({
    getRehydratedState,
  }: Router<State, Action>): Partial<Router<State, Action>> => ({
    getStateForRouteNamesChange(state, change) {
      const opened = state.routes.filter(
        ({ name, params }) => name !== beside && params && !('isByItself' in params),
      );
      const [start] = change.routeNames.includes(beside) ? [beside] : first;
      const isBegun = start !== beside && first.includes(opened[0]?.name ?? '');
      const routes = isBegun ? opened : [{ name: start }, ...opened];
      return { ...getRehydratedState({ routes } as State, change), key: state.key };
    },
  });
