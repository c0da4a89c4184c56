import { Dimensions } from 'react-native';

const window = Dimensions.get('window');

export const SCREEN_HEIGHT = window.height;
