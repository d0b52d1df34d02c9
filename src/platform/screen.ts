import * as ScreenOrientation from 'expo-screen-orientation';
import * as SplashScreen from 'expo-splash-screen';
import { device } from './device';

// Has to be said before the first picture is drawn.
SplashScreen.preventAutoHideAsync();

/** Tablets may turn. */
export function lockPortrait() {
  if (!device.isTablet) ScreenOrientation.lockAsync(ScreenOrientation.OrientationLock.PORTRAIT_UP);
}

export const hideSplash = () => SplashScreen.hide();
