import './app/platform/browser.css';
import { registerRootComponent } from 'expo';
import { LogBox } from 'react-native';
import { App } from './app/core/App';
import { fetchSharedCodeLate } from './app/platform/sharedCode';
import { holdSplash } from './app/platform/splash';

LogBox.ignoreAllLogs();
holdSplash();
fetchSharedCodeLate();
registerRootComponent(App);
