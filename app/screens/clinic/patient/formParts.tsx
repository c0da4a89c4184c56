import { type ReactNode, useContext, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FloatingTitle } from '@/components/form/FloatingTitle';
import { SuggestionMenu } from '@/components/form/SuggestionMenu';
import { TextEntry, type TextEntryProps } from '@/components/form/TextEntry';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { StepScrollContext } from '../booking/StepPage';
import type { BookingForm } from './useBookingForm';
import type { Field } from './validation';

const LONGEST_TEXT = 500;

interface RowProps {
  /** The input whose message is scrolled to. */
  at?: [form: BookingForm, field: Field];
  children: ReactNode;
}

export function Row({ at, children }: RowProps) {
  return (
    <View
      collapsable={false}
      ref={(view) => {
        if (at) at[0].rows[at[1]] = view;
      }}
    >
      {children}
    </View>
  );
}

interface InputProps extends TextEntryProps {
  capitals?: 'sentences' | 'words' | 'none';
  /** An icon stands at its right end. */
  hasIcon?: boolean;
}

export function Input({ capitals = 'sentences', hasIcon, handleOnFocus, ...rest }: InputProps) {
  // A filled field runs its focus steps when it appears, to raise its title.
  const hasAppeared = useRef(rest.isFirst === true);
  useEffect(() => {
    hasAppeared.current = true;
  }, []);
  return (
    <TextEntry
      maxLength={LONGEST_TEXT}
      otherTextInputProps={{ autoCapitalize: capitals }}
      textInputStyles={hasIcon && formStyles.besideIcon}
      handleOnFocus={() => hasAppeared.current && handleOnFocus?.()}
      {...rest}
    />
  );
}

interface ChoiceProps {
  title: string;
  value: string | undefined;
  /** Absent where something else stands in place of the arrow. */
  isOpen?: boolean;
  isRequired?: boolean;
  hasFailed?: boolean;
  onPress: () => void;
}

/** Looks like the inputs around it, and is pressed instead of typed in. */
export function Choice({ title, value, isOpen, isRequired, hasFailed, onPress }: ChoiceProps) {
  const quiet = value ? palette.brownishGrey : palette.warmGrey;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={value ? `${title}, ${value}` : title}
      aria-expanded={isOpen}
      style={[styles.box, hasFailed && styles.failed]}
      onPress={onPress}
    >
      <Text variant="input" numberOfLines={1} style={styles.value} text={value} />
      {isOpen !== undefined && (
        <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} color={palette.brownishGrey} />
      )}
      <FloatingTitle
        title={title}
        raised={Boolean(value)}
        isRequired={isRequired ?? false}
        fontSize={value ? 12 : 15}
        color={hasFailed ? palette.red2 : quiet}
        width={0}
      />
    </Pressable>
  );
}

interface ListProps {
  label: string;
  /** Of the input, when it opens under one. */
  typed?: string;
  children: ReactNode;
}

/**
 * Opens under an input, which keeps the focus while the list is touched. It takes room of its own: Android
 * scrolls nothing that reaches out of its parent.
 */
export function FloatingList({ label, typed = '', children }: ListProps) {
  const list = useRef<View>(null);
  const page = useContext(StepScrollContext);
  return (
    <SuggestionMenu
      ref={list}
      typed={typed}
      onLayout={() => list.current && page?.reveal(list.current)}
      accessibilityLabel={label}
      style={styles.list}
    >
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="always" style={styles.window}>
        {children}
      </ScrollView>
    </SuggestionMenu>
  );
}

interface ListRowProps {
  label: string;
  isLast: boolean;
  onPress: () => void;
  children: ReactNode;
}

export function ListRow({ label, isLast, onPress, children }: ListRowProps) {
  return (
    <Pressable
      accessibilityRole="menuitem"
      accessibilityLabel={label}
      style={({ pressed }) => [
        formStyles.line,
        !isLast && styles.parted,
        pressed && styles.pressed,
      ]}
      onPress={onPress}
    >
      {children}
    </Pressable>
  );
}

export const formStyles = StyleSheet.create({
  besideIcon: { paddingRight: 48 },
  icon: { position: 'absolute', top: 10, right: 4 },
  line: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 8 },
});

const styles = StyleSheet.create({
  box: {
    height: 56,
    marginVertical: 4,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  failed: { borderColor: palette.red2 },
  value: { flex: 1, marginLeft: 15, marginRight: 32, color: palette.darkGrey },
  list: {
    marginBottom: 4,
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  window: { maxHeight: 200, borderRadius: 4 },
  parted: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  pressed: { backgroundColor: palette.highlightedBG },
});
