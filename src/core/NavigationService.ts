import {
  CommonActions,
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  useRoute,
} from '@react-navigation/native';
import { type RouteName, type RouteParams, type StackName, stacks, type TabName } from './routes';

const RETRY_DELAY = 50;

type AnyState = NavigationState | PartialState<NavigationState>;
type Arguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]];

const container = createNavigationContainerRef<Record<string, object | undefined>>();

const focusedRoute = (state?: AnyState) => state?.routes[state.index ?? 0];

const holds = (stack: StackName, name: RouteName) =>
  (stacks[stack] as readonly RouteName[]).includes(name);

const stateOf = (name: string, state?: AnyState) =>
  state?.routes.find((route) => route.name === name)?.state;

/** The stack in which a route lives now, as far as it is drawn, and how to bring it to the front. */
function stackOf(name: RouteName, root: NavigationState) {
  if (root.routeNames.includes('Auth')) {
    if (!holds('Auth', name)) return undefined;
    return { stack: stateOf('Auth', root), wayTo: (page?: object) => ['Auth', page] as const };
  }
  if (!root.routeNames.includes('App')) return undefined;

  const tabs = stateOf('App', root);
  const focusedTab = focusedRoute(tabs)?.name;
  const candidates = (Object.keys(stacks) as StackName[]).filter(
    (stack) => stack !== 'Auth' && holds(stack, name),
  );
  const tab = candidates.find((stack) => stack === focusedTab) ?? candidates[0];
  if (!tab) return undefined;
  return {
    stack: stateOf(tab, tabs),
    wayTo: (params?: object) => ['App', { screen: tab, params }] as const,
  };
}

function when(condition: () => boolean, action: () => void) {
  if (condition()) action();
  else setTimeout(() => when(condition, action), RETRY_DELAY);
}

type Part = 'Init' | 'App' | 'Auth';

const isDrawn = (part: Part) => () =>
  container.current?.getRootState()?.routeNames.includes(part) ?? false;

/** A second press on what has led here. */
function isInFront(name: string, params: object) {
  const route = container.getCurrentRoute();
  return route?.name === name && JSON.stringify(route.params ?? {}) === JSON.stringify(params);
}

function open(name: RouteName, params: object = {}) {
  const root = container.getRootState();
  if (!root || isInFront(name, params)) return;
  if (root.routeNames.includes(name))
    return container.navigate(name as string, params, { pop: true });

  const place = stackOf(name, root);
  if (!place) return;
  const { stack, wayTo } = place;
  if (stack?.stale !== false) {
    // `initial: false` keeps the stack's first screen below the route.
    const page = { screen: name, params, initial: false };
    return container.navigate(...wayTo(page), { pop: true });
  }
  container.navigate(...wayTo(), { pop: true });
  // On tablets a tab's first page stands beside its stack: showing the tab has shown the page.
  if (!stack.routeNames.includes(name)) return;
  // Sent to the stack itself, so that its pages are asked before they close.
  const action = CommonActions.navigate(name, params, { pop: true });
  container.dispatch({ ...action, target: stack.key });
}

/** Navigation by route name, for screens and for code that is no screen. */
export const NavigationService = {
  container,

  navigate<Name extends RouteName>(...[name, params]: Arguments<Name>) {
    when(container.isReady, () => open(name, params));
  },

  /** Resolves once that part of the application is there, and pages can be opened in it. */
  untilDrawn: (part: Part) =>
    new Promise<void>((resolve) => {
      when(isDrawn(part), resolve);
    }),

  /**
   * Begins a part of the application anew, closing everything else, and opens a route in it. The
   * part may be one that is only about to be drawn.
   */
  restart<Name extends RouteName>(part: Part, ...[name, params]: Arguments<Name> | []) {
    const former = container.current?.getRootState()?.routes[0]?.key;
    when(isDrawn(part), () => {
      const [first, ...others] = container.getRootState()?.routes ?? [];
      // A part that has just been drawn is new as it is: its pages need not load twice.
      const isNew = first?.name === part && first.key !== former && others.length === 0;
      if (!isNew) container.resetRoot({ routes: [{ name: part }] });
      if (name) open(name, params);
    });
  },

  /** Brings a tab to the front as it was left. */
  showTab(tab: TabName) {
    container.navigate('App', { screen: tab });
  },

  goBack() {
    if (container.isReady() && container.canGoBack()) container.goBack();
  },

  /** Name of the innermost focused route. */
  currentRoute: () => container.current?.getCurrentRoute()?.name,
};

/** The parameters with which the calling screen was opened. */
export const useParams = <Name extends RouteName>(_name: Name) =>
  (useRoute().params ?? {}) as NonNullable<RouteParams[Name]>;
