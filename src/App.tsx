import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { LoadingOverlay } from '#/components/LoadingOverlay';
import { colors } from '#/components/theme';
import { logEvent } from '#/core/analytics';
import { NavigationService } from '#/core/navigation/NavigationService';
import { RootStack } from '#/core/navigation/RootStack';
import { stepsBack } from '#/core/navigation/stepsBack';
import { startupConfiguration } from '#/core/services/startup';
import { mirrorBack } from '#/platform/browserBack';
import { device } from '#/platform/device';
import { DialogHost } from '#/platform/dialog';
import { hideSplash } from '#/platform/screen';
import { ready, store } from '#/store/store';

const { container, goBack, currentRoute } = NavigationService;

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: colors.WHITE } };

const alignHistory = mirrorBack(() => stepsBack(container.getRootState()), goBack);

let lastRoute: string | undefined;

function onNavigation() {
  alignHistory();
  const route = currentRoute();
  if (device.isTablet || route === lastRoute) return;
  lastRoute = route;
  logEvent('navigate_screen', { screen_name: route });
}

export function App() {
  const [isReady, setIsReady] = useState(false);

  useEffect(() => {
    ready.then(() => {
      startupConfiguration();
      setIsReady(true);
    });
  }, []);

  // The splash picture stays until the stored state is back.
  if (!isReady) return null;
  return (
    <Provider store={store}>
      <SafeAreaProvider>
        <NavigationContainer
          ref={container}
          theme={theme}
          documentTitle={{ formatter: () => 'Корвилан' }}
          onReady={() => {
            onNavigation();
            hideSplash();
          }}
          onStateChange={onNavigation}
        >
          <RootStack />
        </NavigationContainer>
        <LoadingOverlay />
        <DialogHost />
      </SafeAreaProvider>
    </Provider>
  );
}
