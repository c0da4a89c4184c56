import { type ComponentProps, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { ChoiceList } from '@/components/form/ChoiceList';
import { palette } from '@/core/theme';
import { useStepScroll } from './stepScroll';

interface BoxProps extends Omit<ComponentProps<typeof ChoiceBox>, 'text' | 'textStyle'> {
  /** What is chosen here, for a screen reader. */
  label: string;
  value: string;
  placeholder: string;
}

/** The box of a list field, in the look of the inputs around it. */
export function ChosenBox({ label, value, placeholder, style, ...box }: BoxProps) {
  return (
    <ChoiceBox
      {...box}
      text={value || placeholder}
      accessibilityLabel={value ? `${label}, ${value}` : label}
      style={[styles.box, style]}
      textStyle={!value && styles.placeholder}
    />
  );
}

/** Its open list, which takes room of its own below it, as all lists of a step do. */
export function OpenChoices({ style, ...list }: ComponentProps<typeof ChoiceList>) {
  const frame = useRef<View>(null);
  const { reveal } = useStepScroll();
  return (
    <View ref={frame} onLayout={() => reveal(frame.current)}>
      <ChoiceList {...list} style={[styles.list, style]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { marginVertical: 0, borderRadius: 4, borderColor: palette.warmGrey12 },
  placeholder: { color: palette.warmGrey },
  list: { position: 'relative', top: 0, marginTop: 6, zIndex: 0 },
});
