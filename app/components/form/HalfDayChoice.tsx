import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { HalfDay } from '@/core/time/typedTime';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** What the time is of, for a screen reader. */
  label: string;
  value: HalfDay;
  isEditable: boolean;
  isOpen: boolean;
  /** The open list has the chosen half too. */
  offersBoth?: boolean;
  hasFailed: boolean;
  onOpen: (isOpen: boolean) => void;
  onChange: (value: HalfDay) => void;
}

/** AM or PM: opened, it offers the other one. */
export function HalfDayChoice(props: Props) {
  const { label, value, isEditable, isOpen, hasFailed, onOpen, onChange } = props;
  const halves = (['AM', 'PM'] as const).filter((half) => props.offersBoth || half !== value);
  return (
    <View style={isOpen && styles.above}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label}, ${value}`}
        aria-expanded={isOpen}
        aria-disabled={!isEditable}
        disabled={!isEditable}
        style={[styles.box, !isEditable && styles.locked, hasFailed && styles.failed]}
        onPress={() => onOpen(!isOpen)}
      >
        <Text style={styles.text}>{value}</Text>
        <Icon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={20}
          color={isEditable ? palette.brownishGrey : palette.warmGrey12}
        />
      </Pressable>
      {isOpen && (
        <View style={styles.list}>
          {halves.map((half) => (
            <Pressable
              key={half}
              accessibilityRole="menuitem"
              accessibilityLabel={half}
              style={({ pressed }) => [styles.half, pressed && styles.pressed]}
              onPress={() => {
                onOpen(false);
                onChange(half);
              }}
            >
              <Text style={styles.text}>{half}</Text>
            </Pressable>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  box: {
    width: 76,
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  locked: { backgroundColor: palette.warmGrey9 },
  failed: { borderColor: palette.red2 },
  text: { fontSize: 16 },
  half: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 10 },
  list: {
    position: 'absolute',
    top: 48,
    width: 76,
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  pressed: { backgroundColor: palette.highlightedBG },
});
