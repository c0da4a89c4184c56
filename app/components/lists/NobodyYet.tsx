import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';

/**
 * Keeps the room of the strip of those who are selected from a list. If it came with the first of them,
 * it would push the next name from under the finger.
 */
export function NobodyYet({ height }: { height: number }) {
  return (
    <View style={[styles.room, { height }]}>
      <Text variant="caption" text="Nobody is selected yet" />
    </View>
  );
}

const styles = StyleSheet.create({ room: { alignItems: 'center', justifyContent: 'center' } });
