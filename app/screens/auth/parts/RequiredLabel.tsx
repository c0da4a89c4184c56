import { StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';

/** What a password field is for, with the mark of a field that must be filled in. */
export function RequiredLabel({ text }: { text: string }) {
  return (
    <Text style={styles.label}>
      {text}
      <Text style={styles.mark}> *</Text>
    </Text>
  );
}

const styles = StyleSheet.create({
  label: { marginTop: 20, fontFamily: typography.secondary },
  mark: { color: palette.red2 },
});
