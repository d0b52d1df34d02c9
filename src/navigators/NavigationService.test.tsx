/*
 * Checks `NavigationService` against the real routers of the library, with pages that draw
 * nothing. The tree copies the application's shape: a root stack holds either the tabs or the
 * sign-in stack, and each tab holds a stack made from the `stacks` table. Every test starts signed
 * in on a fresh root, moves through the service, and then reads the route shown and the number of
 * steps back.
 */
import {
  createNavigatorFactory,
  NavigationContainer,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { NavigationService } from '#/core/NavigationService';
import { stacks, type TabName } from '#/core/routes';
import { openingAnew } from './openingAnew';
import { stepsBack } from './stepsBack';

/**
 * Taken off the object and called on their own, so these functions must not depend on `this`.
 */
const { container, navigate, restart, currentRoute } = NavigationService;

/** The library's navigators without headers, bars and movements. */
const bare = (
  router: typeof StackRouter | typeof TabRouter,
  UNSTABLE_router?: typeof openingAnew,
) =>
  createNavigatorFactory(({ children }: { children: ReactNode }) => {
    // The cast only settles the types, so that one builder serves stacks and tabs; the router
    // passed in is the one that runs.
    const { state, descriptors, NavigationContent } = useNavigationBuilder(
      router as typeof StackRouter,
      { children, UNSTABLE_router },
    );
    // Draws all routes, not just the focused one, so the nested stacks of the tabs are mounted
    // from the start.
    return (
      <NavigationContent>
        {state.routes.map(({ key }) => (
          <div key={key}>{descriptors[key]?.render()}</div>
        ))}
      </NavigationContent>
    );
  })();

const Root = bare(StackRouter);
const Tabs = bare(TabRouter);
const Page = () => null;

const stackOf = (name: keyof typeof stacks) => {
  // Made once per stack, outside the component: a navigator created during rendering would be a
  // new type each time and lose its state.
  const Stack = bare(StackRouter, openingAnew);
  return () => (
    <Stack.Navigator>
      {stacks[name].map((route) => (
        <Stack.Screen key={route} name={route} component={Page} />
      ))}
    </Stack.Navigator>
  );
};

const tabs = (['Accounts', 'Meters', 'Payment', 'Help', 'More'] satisfies TabName[]).map(
  (name) => ({ name, stack: stackOf(name) }),
);
const Auth = stackOf('Auth');

const App = () => (
  <Tabs.Navigator>
    {tabs.map(({ name, stack }) => (
      <Tabs.Screen key={name} name={name} component={stack} />
    ))}
  </Tabs.Navigator>
);

/**
 * `Error` stands outside the condition, so it can be opened in either part.
 */
const Shell = ({ isLogged }: { isLogged: boolean }) => (
  <NavigationContainer ref={container}>
    <Root.Navigator>
      {isLogged ? (
        <Root.Screen name="App" component={App} />
      ) : (
        <Root.Screen name="Auth" component={Auth} />
      )}
      <Root.Screen name="Error" component={Page} />
    </Root.Navigator>
  </NavigationContainer>
);

// Tells React that updates here are wrapped in `act`; without it React warns.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });
let root: ReturnType<typeof createRoot>;
const show = (isLogged: boolean) => act(() => root.render(<Shell isLogged={isLogged} />));
const steps = () => stepsBack(container.getRootState());

beforeEach(async () => {
  root = createRoot(document.createElement('div'));
  await show(true);
});
afterEach(() => act(() => root.unmount()));

test('a route of another tab opens above the first page of its stack', async () => {
  await act(() => navigate('Profile'));
  expect(currentRoute()).toBe('Profile');
  await act(() => navigate('Error', {}));

  const seen = [];
  // `steps()` is read once, before the first step, so the loop ends even though each step changes
  // the state. Here it is 3: from `Error` to `Profile`, to `MoreMenu`, to `AccountList`.
  for (let left = steps(); left > 0; left--) {
    await act(() => NavigationService.goBack());
    seen.push(currentRoute());
  }
  expect(seen).toEqual(['Profile', 'MoreMenu', 'AccountList']);
  expect(container.canGoBack()).toBe(false);
});

test('an open route is returned to, not opened twice', async () => {
  await act(() => navigate('Profile'));
  await act(() => navigate('Error', { message: 'Сбой' }));
  await act(() => navigate('MoreMenu'));
  expect(currentRoute()).toBe('MoreMenu');
  // The one step left leads to the home tab; `Profile` and `Error` no longer count.
  expect(steps()).toBe(1);
});

test('a page called for with parameters begins anew in place of the open one, not by a second press', async () => {
  const call = (ticketId: number) =>
    act(() => navigate('CreateEvaluationTicket', { accountId: 1, ticketId }));
  // Keys tell two openings of the same route apart, where names would be equal.
  const shown = () => container.getCurrentRoute()?.key;
  await call(5);
  const first = shown();
  await call(5);
  expect(shown()).toBe(first);

  await act(() => navigate('Profile'));
  await call(5);
  expect(currentRoute()).toBe('CreateEvaluationTicket');
  const second = shown();
  expect(second).not.toBe(first);
  await call(6);
  expect(shown()).not.toBe(second);
  // One step reaches the home page, so the replaced tickets left nothing behind.
  await act(() => NavigationService.goBack());
  expect(currentRoute()).toBe('AccountList');
});

test('routes of the part that is not shown change nothing', async () => {
  await act(() => navigate('ClientType'));
  expect(currentRoute()).toBe('AccountList');
});

test('a part is opened once it is drawn, without what stood over the former one', async () => {
  await act(() => navigate('Error', {}));
  // Called while `Auth` is not drawn yet; the wait below gives the request real time to be carried
  // out.
  restart('Auth', 'ClientType');
  await show(false);
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(currentRoute()).toBe('ClientType');
  expect(steps()).toBe(0);
});
