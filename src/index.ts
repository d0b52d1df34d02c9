import { registerRootComponent } from 'expo';
import { AppRegistry, LogBox } from 'react-native';
import '#/platform/pageStyle';
import { App } from './App';
import { APP_NAME } from './core/appName';

LogBox.ignoreAllLogs();

// The browser takes the toolkit's own name, the native projects ours.
registerRootComponent(App);
AppRegistry.registerComponent(APP_NAME, () => App);
