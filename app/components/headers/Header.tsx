import { View } from 'react-native';

export function Header() {
  return <View />;
}
