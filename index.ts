import { registerRootComponent } from 'expo';
import { App } from './app/core/App';
import { holdSplash } from './app/platform/splash';

holdSplash();
registerRootComponent(App);
