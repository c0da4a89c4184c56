import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';

interface Props {
  /** Of the field. */
  title: string;
  children: ReactNode;
}

/**
 * One of several narrow fields in a row that wraps. It takes the room of its title: in large letters the
 * last field goes to a line of its own, and no title is cut.
 */
export function TitledCell({ title, children }: Props) {
  return (
    <View style={styles.cell}>
      <Text aria-hidden numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={StyleSheet.absoluteFill}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1, height: 64 },
  title: { marginHorizontal: 12, fontSize: 11.5, opacity: 0 },
});
