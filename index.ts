import './app/platform/browser.css';
import './app/platform/column';
import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from './app/core/root/App';
import { loadHomeAhead } from './app/core/root/loadHomeAhead';
import { holdSplash } from './app/platform/splash';

LogBox.ignoreAllLogs();
holdSplash();
void loadHomeAhead();
registerRootComponent(App);
