import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { HalfDay } from '@/core/time/typedTime';
import { Pressable } from '@/platform/pressable';
import { FloatingChoices } from './FloatingChoices';

interface Props {
  /** What the time is of, for a screen reader. */
  label: string;
  value: HalfDay;
  isEditable: boolean;
  /** The open list has the chosen half too. */
  offersBoth?: boolean;
  hasFailed: boolean;
  onChange: (value: HalfDay) => void;
}

/** AM or PM: opened, it offers the other one. */
export function HalfDayChoice(props: Props) {
  const { label, value, isEditable, onChange } = props;
  const [isOpen, setIsOpen] = useState(false);
  const hasFailed = props.hasFailed && !isOpen;
  const halves = (['AM', 'PM'] as const).filter((half) => props.offersBoth || half !== value);
  return (
    <View>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label}, ${value}`}
        aria-expanded={isOpen}
        aria-disabled={!isEditable}
        disabled={!isEditable}
        style={[styles.box, !isEditable && styles.locked, hasFailed && styles.failed]}
        onPress={() => setIsOpen(true)}
      >
        <Text style={styles.text}>{value}</Text>
        <Icon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={20}
          color={isEditable ? palette.brownishGrey : palette.warmGrey12}
        />
      </Pressable>
      {isOpen && (
        <FloatingChoices
          choices={halves.map((half, index) => ({ label: half, index }))}
          style={styles.list}
          textStyle={styles.half}
          onChoose={(index) => {
            setIsOpen(false);
            onChange(halves[index]);
          }}
          onClose={() => setIsOpen(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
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
  list: { top: 48, width: 76 },
  // The room is narrow for large text.
  half: { marginHorizontal: -8 },
});
