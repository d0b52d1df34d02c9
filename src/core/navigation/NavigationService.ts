import {
  createNavigationContainerRef,
  type NavigationState,
  type PartialState,
  StackActions,
  useRoute,
} from '@react-navigation/native';
import { type RouteName, type RouteParams, type StackName, stacks } from './routes';

const RETRY_DELAY = 500;

type AnyState = NavigationState | PartialState<NavigationState>;
type Arguments<Name extends RouteName> = undefined extends RouteParams[Name]
  ? [name: Name, params?: RouteParams[Name]]
  : [name: Name, params: RouteParams[Name]];

const container = createNavigationContainerRef<Record<string, object | undefined>>();

const focusedRoute = (state?: AnyState) => state?.routes[state.index ?? 0];

/** Where a route lives now: at the root, in the sign-in stack, or in one of the tabs. */
function placeOf(name: RouteName, params: object): [string, object] | undefined {
  const root = container.getRootState();
  if (!root) return undefined;
  if (root.routeNames.includes(name)) return [name, params];

  const holds = (stack: StackName) => (stacks[stack] as readonly RouteName[]).includes(name);
  // `pop` returns to the route when it is already open; `initial: false` keeps the stack's first
  // screen below it.
  const inside = { screen: name, params, pop: true, initial: false };

  if (root.routeNames.includes('Auth')) return holds('Auth') ? ['Auth', inside] : undefined;
  if (!root.routeNames.includes('App')) return undefined;

  const focusedTab = focusedRoute(root.routes.find((route) => route.name === 'App')?.state)?.name;
  const tabs = (Object.keys(stacks) as StackName[]).filter((stack) => stack !== 'Auth');
  const tab = tabs.find((stack) => stack === focusedTab && holds(stack)) ?? tabs.find(holds);
  return tab && ['App', { screen: tab, params: inside, pop: true }];
}

function whenReady(action: () => void) {
  if (container.isReady()) action();
  else setTimeout(() => whenReady(action), RETRY_DELAY);
}

/** Navigation by route name, for screens and for code that is no screen. */
export const NavigationService = {
  container,

  navigate<Name extends RouteName>(...[name, params = {}]: Arguments<Name>) {
    whenReady(() => {
      const place = placeOf(name, params);
      if (place) container.navigate(...place);
    });
  },

  replace<Name extends RouteName>(...[name, params = {}]: Arguments<Name>) {
    whenReady(() => container.dispatch(StackActions.replace(name, params)));
  },

  goBack() {
    if (container.isReady() && container.canGoBack()) container.goBack();
  },

  /** Name of the innermost focused route. */
  currentRoute: () => container.getCurrentRoute()?.name,
};

/** The parameters with which the calling screen was opened. */
export const useParams = <Name extends RouteName>(_name: Name) =>
  (useRoute().params ?? {}) as NonNullable<RouteParams[Name]>;
