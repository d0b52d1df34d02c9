// First of all: the answer comes while the rest is still being read.
import './askAhead';
import { registerRootComponent } from 'expo';
import { AppRegistry, LogBox } from 'react-native';
import '#/platform/browserPage';
import { App } from './App';
import { name } from './appDescriptor.json';

LogBox.ignoreAllLogs();

// The browser takes the toolkit's own name, the native projects ours.
registerRootComponent(App);
AppRegistry.registerComponent(name, () => App);
