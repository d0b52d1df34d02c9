/*
 * Chooses the outermost routes from `state.auth.isLogged`, so signing in or out swaps screens by
 * changing the store, without a navigation call. `Error` is registered in every state.
 * `NavigationService` looks up the root's current route names, so the branch mounted here also
 * decides which routes `navigate` can reach.
 */
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { HeaderLeft } from '#/components/HeaderLeft';
import { PaymentConfirmationScreen } from '#/screens/Payment/PaymentConfirmationScreen';
import { WebScreen } from '#/screens/Payment/WebScreen';
import { ErrorScreen } from '#/screens/Start/ErrorScreen';
import { InitScreen } from '#/screens/Start/InitScreen';
import { UpdateScreen } from '#/screens/Start/UpdateScreen';
import { useAppSelector } from '#/store/store';
import { AppTabs } from './AppTabs';
import { AuthStack } from './AuthStack';
import { darkHeader, defaultOptions } from './createStack';
import { NavigationService } from './NavigationService';
import type { RouteName, RouteParams } from './routes';

/**
 * `Pick` turns the interface into a mapped type, which fits the index signature the navigator asks
 * of its parameter list; an interface itself does not.
 */
const Stack = createNativeStackNavigator<Pick<RouteParams, RouteName>>();

const acquirerHeader: NativeStackNavigationOptions = {
  ...darkHeader,
  headerShown: true,
  title: 'Подтверждение',
  // `goBack` does not use `this`, so it can be handed over as a bare function.
  headerLeft: ({ tintColor }) => (
    <HeaderLeft title="Готово" tintColor={tintColor} onPress={NavigationService.goBack} />
  ),
};

/**
 * The start pages, the signed-in application or the sign-in stack: only one of them exists, so
 * nothing of a part that was left can be reached. Pages that cover the tab bar stand here too.
 */
export function RootStack() {
  // Null is a third state beside false, hence the strict comparisons below: a plain falsy check
  // would mount the sign-in stack along with the start pages.
  const isLogged = useAppSelector((state) => state.auth.isLogged);
  // `headerShown: false` follows the spread so that it wins over `defaultOptions`; a screen's own
  // options win over both.
  return (
    <Stack.Navigator screenOptions={{ ...defaultOptions, headerShown: false }}>
      {isLogged === null && (
        <>
          <Stack.Screen name="Init" component={InitScreen} />
          <Stack.Screen name="Update" component={UpdateScreen} />
        </>
      )}
      {isLogged === true && (
        <>
          <Stack.Screen name="App" component={AppTabs} />
          <Stack.Screen
            name="PaymentConfirmation"
            component={PaymentConfirmationScreen}
            options={acquirerHeader}
          />
          <Stack.Screen
            name="WebScreen"
            component={WebScreen}
            options={({ route }) => ({ headerShown: true, title: route.params.title })}
          />
        </>
      )}
      {isLogged === false && <Stack.Screen name="Auth" component={AuthStack} />}
      <Stack.Screen name="Error" component={ErrorScreen} />
    </Stack.Navigator>
  );
}
