import type { NavigationState, PartialState } from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;

/** How many times "back" can be pressed before it would leave the application. */
export function stepsBack(state?: AnyState): number {
  if (!state) return 0;
  const { routes, index = routes.length - 1, history } = state;
  // The pages below keep what was open in them.
  if (state.type !== 'tab') {
    return routes.slice(0, index + 1).reduce((sum, route) => sum + stepsBack(route.state), index);
  }

  // Back leads through the tabs visited, and through the pages open in each.
  const visited = (history ?? []) as { key: string }[];
  const within = visited.map(({ key }) => stepsBack(routes.find((tab) => tab.key === key)?.state));
  return within.reduce((sum, steps) => sum + steps, visited.length - 1);
}
