/** A browser delivers gestures without help, so nothing of the gesture code is needed at start. */
export { View as GestureRoot } from 'react-native';
