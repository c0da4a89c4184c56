import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  isOpen: boolean;
  setIsOpen: (isOpen: boolean) => void;
}

/** The name of a part of a card, which shows and hides that part. */
export function FoldingHeading({ title, isOpen, setIsOpen }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      aria-expanded={isOpen}
      style={styles.row}
      onPress={() => setIsOpen(!isOpen)}
    >
      <Text variant="strong" text={title} style={styles.title} />
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
});
