import { AppState, type AppStateStatus } from 'react-native';
import type { ApplicationState, AppStateFeature } from './appState.types';

/** The system has two more names, for moments in which nothing of the application is on screen. */
function stateOf(status: AppStateStatus): ApplicationState {
  return status === 'active' || status === 'inactive' ? status : 'background';
}

export const currentAppState: AppStateFeature['currentAppState'] = () =>
  stateOf(AppState.currentState);

export const watchAppState: AppStateFeature['watchAppState'] = (listener) => {
  const subscription = AppState.addEventListener('change', (status) => listener(stateOf(status)));
  return () => subscription.remove();
};
