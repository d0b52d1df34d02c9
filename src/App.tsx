/*
 * Mounts the application. Nothing is drawn until `ready` resolves; then the startup configuration
 * runs and the tree appears, with the store, the letter scale and the safe area around the
 * navigation, the loading overlay and the dialog host. Changes of navigation state pass through
 * `onNavigation`, which aligns the history first and then reports the screen.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { LoadingOverlay } from '#/components/page/LoadingOverlay';
import { LetterScale } from '#/components/style/letters';
import { colors } from '#/components/style/theme';
import { logEvent } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';
import { RootStack } from '#/navigators/RootStack';
import { stepsBack } from '#/navigators/stepsBack';
import { mirrorBack } from '#/platform/browserBack';
import { device } from '#/platform/device';
import { DialogHost } from '#/platform/dialog';
import { hideSplash } from '#/platform/screen';
import { Guarded } from '#/screens/Start/Guarded';
import { start } from '#/screens/Start/start';
import { startupConfiguration } from '#/services/startup';
import { ready, store } from '#/store/store';

const { container, goBack, currentRoute } = NavigationService;

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.WHITE } };

/**
 * The root state is read inside the arrow, at each call, because the container has no state yet
 * while this module loads.
 */
const alignHistory = mirrorBack(() => stepsBack(container.getRootState()), goBack);

/**
 * Kept outside the component, so that it outlives renders; undefined until a first screen has been
 * reported.
 */
let lastRoute: string | undefined;

function onNavigation() {
  alignHistory();
  const route = currentRoute();
  // The state also changes when only the parameters of a screen do; comparing names keeps such a
  // change from being logged as another visit. Tablets log no screens here.
  if (device.isTablet || route === lastRoute) return;
  lastRoute = route;
  logEvent('navigate_screen', { screen_name: route });
}

export function App() {
  const [isReady, setIsReady] = useState(false);
  const { fontScale } = useWindowDimensions();

  useEffect(() => {
    ready.then(() => {
      startupConfiguration(() => store.dispatch(start()));
      setIsReady(true);
    });
  }, []);

  // The splash picture stays until the stored state is back.
  if (!isReady) return null;
  return (
    <Provider store={store}>
      <LetterScale value={fontScale}>
        <SafeAreaProvider>
          <Guarded>
            <NavigationContainer
              ref={container}
              theme={theme}
              documentTitle={{ formatter: () => 'Корвилан' }}
              onReady={() => {
                // `onStateChange` isn't called for the initial state, so the first screen is
                // handled here.
                onNavigation();
                hideSplash();
              }}
              onStateChange={onNavigation}
            >
              <RootStack />
            </NavigationContainer>
          </Guarded>
          <LoadingOverlay />
          <DialogHost />
        </SafeAreaProvider>
      </LetterScale>
    </Provider>
  );
}
