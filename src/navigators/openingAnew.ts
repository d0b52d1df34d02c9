import type { NavigationAction, NavigationState, Router } from '@react-navigation/native';

let opened = 0;

/**
 * A page that is called for with parameters begins anew, also where it is open already: it would go
 * on with what it loaded, and with what was typed, for the former ones. It is left as by "back", so
 * it may ask first.
 */
export const openingAnew = <State extends NavigationState, Action extends NavigationAction>({
  getStateForAction,
}: Router<State, Action>): Partial<Router<State, Action>> => ({
  getStateForAction(state, action, options) {
    const next = getStateForAction(state, action, options);
    const page = next?.routes.at(-1);
    if (action.type !== 'NAVIGATE' || !next || !page?.params) return next;
    if (Object.keys(page.params).length === 0) return next;
    if (!state.routes.some(({ key }) => key === page.key)) return next;

    opened += 1;
    const renewed = { ...page, key: `${page.name}-${opened}` };
    return { ...next, routes: [...next.routes.slice(0, -1), renewed] } as typeof next;
  },
});
