import { View } from 'react-native';

/** Room between two things that stand one above the other. */
export function Vertical({ size = 10 }: { size?: number }) {
  return <View style={{ marginVertical: size / 2 }} />;
}

/** Room between two things that stand side by side. */
export function Horizontal({ size = 10 }: { size?: number }) {
  return <View style={{ marginHorizontal: size / 2 }} />;
}
