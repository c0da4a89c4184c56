import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';

interface Props {
  text: string;
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Says that a small part could not be loaded, where `FailedView` has no room. */
export function FailedLine({ text, onRetry, style }: Props) {
  return (
    <View style={[styles.box, style]}>
      <Text style={styles.text}>{text}</Text>
      <Button
        variant="secondary"
        title="Try Again"
        style={styles.button}
        textStyle={styles.label}
        onPress={() => onRetry()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', gap: 12 },
  text: { textAlign: 'center' },
  button: { height: 40, paddingHorizontal: 24 },
  label: { fontSize: 15 },
});
