import { StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { useLoaded } from '@/core/requests/useLoaded';
import { readSupportNumber } from '@/core/supportNumber';
import { palette } from '@/core/theme';
import { openUrl } from '@/platform/links';
import { Pressable } from '@/platform/pressable';

/** Customer support's number. A press calls it. */
export function SupportNumber() {
  const support = useLoaded([], readSupportNumber);
  const customerNumber = support.face === 'ready' ? support.data : '';
  return (
    <Pressable
      accessibilityRole="link"
      accessibilityLabel={`Call ${customerNumber}`}
      hitSlop={12}
      onPress={() => openUrl(`tel:${customerNumber}`).catch(() => {})}
    >
      <Text variant="header" style={styles.number}>
        {customerNumber}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ number: { color: palette.indicator } });
