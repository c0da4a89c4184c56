import { Linking } from 'react-native';
import type { AppSettings } from './appSettings.types';

export const openAppSettings: AppSettings['openAppSettings'] = () => Linking.openSettings();
