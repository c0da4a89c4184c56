import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { CheckMark } from '@/components/form/CheckMark';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface BoxProps {
  label: string;
  value: boolean | 'mixed';
  /** Without it the box is fixed. */
  onToggle?: () => void;
}

/** Whether something is printed. */
export function ShowBox({ label, value, onToggle }: BoxProps) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={value}
      disabled={!onToggle}
      style={styles.touch}
      onPress={() => onToggle?.()}
    >
      <CheckMark value={value} isLocked={!onToggle} />
    </Pressable>
  );
}

interface Props {
  title: string;
  isOpen: boolean;
  isDisabled: boolean;
  onFold: (isOpen: boolean) => void;
  box?: BoxProps;
  children: ReactNode;
}

/** A card that folds. */
export function Section({ title, isOpen, isDisabled, onFold, box, children }: Props) {
  const isShown = isOpen && !isDisabled;
  const color = isDisabled ? palette.warmGrey : palette.navyTwo;
  return (
    <Card style={[styles.card, isDisabled && styles.disabled]}>
      <View style={styles.head}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={title.replace('\n', '')}
          aria-expanded={isShown}
          disabled={isDisabled}
          style={styles.fold}
          onPress={() => onFold(!isOpen)}
        >
          <Text variant="title" style={[styles.mark, { color }]}>
            {isShown ? '-  ' : '+  '}
          </Text>
          <Text variant="secondary" style={[styles.title, { color }]}>
            {title}
          </Text>
        </Pressable>
        {box && (isDisabled ? <ShowBox label={box.label} value={false} /> : <ShowBox {...box} />)}
      </View>
      {isShown && <View style={styles.body}>{children}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 0, paddingBottom: 0 },
  disabled: { backgroundColor: palette.warmGrey11, boxShadow: 'none' },
  head: { flexDirection: 'row', alignItems: 'center' },
  fold: { flex: 1, minHeight: 64, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 26 },
  title: { flex: 1 },
  body: { paddingVertical: 16, borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  touch: { width: 44, height: 44, marginRight: -8, alignItems: 'center', justifyContent: 'center' },
});
