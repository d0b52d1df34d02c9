/*
 * Chooses what the application shows at its top level from the session in the store. `isLogged`
 * selects the part, and a change of it swaps the screens declared in the stack, so signing in or
 * out needs no navigation call here. `Error` is declared for every part and stands last, so the
 * stack starts from a page of the current part.
 */
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { HeaderLeft } from '#/components/page/HeaderLeft';
import { NavigationService } from '#/core/NavigationService';
import type { RouteName, RouteParams } from '#/core/routes';
import { PaymentConfirmationScreen } from '#/screens/Payment/PaymentConfirmationScreen';
import { WebScreen } from '#/screens/Payment/WebScreen';
import { ErrorScreen } from '#/screens/Start/ErrorScreen';
import { InitScreen } from '#/screens/Start/InitScreen';
import { UpdateScreen } from '#/screens/Start/UpdateScreen';
import { isLogged } from '#/store/session';
import { useAppSelector } from '#/store/store';
import { AuthStack } from './AuthStack';
import { darkHeader, defaultOptions, guarded } from './createStack';
import { loadedLater } from './loadedLater';

const Stack = createNativeStackNavigator<Pick<RouteParams, RouteName>>();

// Browsers get the signed-in pages as a script of their own, while the start screen is at work.
const App = loadedLater(async () => (await import('./AppTabs')).AppTabs, { isUrgent: true });

/**
 * Wrapped once at module level: wrapping inside `RootStack` would give a new component type on
 * each render and remount the page.
 */
const StoriesScreen = loadedLater(
  async () => (await import('#/screens/Home/Stories/StoriesScreen')).StoriesScreen,
);

/**
 * `headerShown` has to be set again, because the navigator turns headers off for its screens.
 */
const acquirerHeader: NativeStackNavigationOptions = {
  ...darkHeader,
  headerShown: true,
  // Takes the place of the back arrow, yet still goes one step back.
  headerLeft: ({ tintColor }) => (
    <HeaderLeft title="Готово" tintColor={tintColor} onPress={NavigationService.goBack} />
  ),
};

/**
 * The start pages, the signed-in application or the sign-in stack: only one of them exists, so
 * nothing of a part that was left can be reached. Pages that cover the tab bar stand here too.
 */
export function RootStack() {
  // Three-valued: null means the session is not settled yet. The comparisons below are strict so
  // that null does not open the sign-in stack.
  const part = useAppSelector(isLogged);
  // Used as the group's key: when it changes, say from 1 to 2, routes opened under the old key are
  // dropped even if `part` stays the same.
  const turn = useAppSelector((state) => state.auth.turn);
  return (
    <Stack.Navigator
      screenOptions={{ ...defaultOptions, headerShown: false }}
      screenLayout={guarded}
    >
      <Stack.Group navigationKey={String(turn)}>
        {part === null && (
          <>
            <Stack.Screen name="Init" component={InitScreen} />
            <Stack.Screen name="Update" component={UpdateScreen} />
          </>
        )}
        {part === true && (
          <>
            <Stack.Screen name="App" component={App} />
            <Stack.Screen
              name="PaymentConfirmation"
              component={PaymentConfirmationScreen}
              options={({ route }) => ({
                ...acquirerHeader,
                title: route.params.title ?? 'Подтверждение',
              })}
            />
            <Stack.Screen name="StoriesScreen" component={StoriesScreen} />
            <Stack.Screen
              name="WebScreen"
              component={WebScreen}
              options={({ route }) => ({ headerShown: true, title: route.params.title })}
            />
          </>
        )}
        {part === false && <Stack.Screen name="Auth" component={AuthStack} />}
        <Stack.Screen name="Error" component={ErrorScreen} />
      </Stack.Group>
    </Stack.Navigator>
  );
}
