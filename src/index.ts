import { registerRootComponent } from 'expo';
import '#/platform/pageStyle';
import { App } from './App';

registerRootComponent(App);
