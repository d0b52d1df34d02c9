import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { ErrorScreen } from '#/screens/Start/ErrorScreen';
import { InitScreen } from '#/screens/Start/InitScreen';
import { UpdateScreen } from '#/screens/Start/UpdateScreen';
import { useAppSelector } from '#/store/store';
import { AppTabs } from './AppTabs';
import { AuthStack } from './AuthStack';
import { defaultOptions } from './createStack';

const Stack = createNativeStackNavigator();

/**
 * The start pages, the signed-in application or the sign-in stack: only one of them exists, so
 * nothing of a part that was left can be reached. Pages that cover the tab bar stand here too.
 */
export function RootStack() {
  const isLogged = useAppSelector((state) => state.auth.isLogged);
  return (
    <Stack.Navigator screenOptions={{ ...defaultOptions, headerShown: false }}>
      {isLogged === null && (
        <>
          <Stack.Screen name="Init" component={InitScreen} />
          <Stack.Screen name="Update" component={UpdateScreen} />
        </>
      )}
      {isLogged === true && <Stack.Screen name="App" component={AppTabs} />}
      {isLogged === false && <Stack.Screen name="Auth" component={AuthStack} />}
      <Stack.Screen name="Error" component={ErrorScreen} />
    </Stack.Navigator>
  );
}
