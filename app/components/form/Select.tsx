import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { PressableProps } from '@/platform/pressable';
import { ChoiceBox } from './ChoiceBox';
import { ChoiceList } from './ChoiceList';
import { RequiredMark } from './RequiredMark';

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  placeholder?: string;
  placeholderStyle?: StyleProp<TextStyle>;
  caption?: string;
  captionStyle?: StyleProp<TextStyle>;
  onSelect?: (option: string) => void;
  options: readonly string[];
  style?: StyleProp<ViewStyle>;
  value?: string;
  required?: boolean;
  /** "danger" marks the field as wrong. */
  variant?: string;
}

/** A field that offers a list of texts under itself. */
export function Select({
  label,
  labelStyle,
  placeholder,
  placeholderStyle,
  caption,
  captionStyle,
  onSelect,
  options,
  style,
  value,
  required,
  variant,
  ...rest
}: Props) {
  const [index, setIndex] = useState(() => options.indexOf(value ?? ''));
  const [isOpen, setIsOpen] = useState(false);
  const selected = options[index];

  useEffect(() => {
    if (options[index] !== undefined) onSelect?.(options[index]);
  }, [index, onSelect, options]);

  return (
    <View style={[styles.column, style]}>
      {label ? (
        <Text style={[styles.label, labelStyle]}>
          {label}
          {required && <RequiredMark />}
        </Text>
      ) : null}
      <ChoiceBox
        accessibilityLabel={[label, selected ?? placeholder].filter(Boolean).join(', ')}
        {...rest}
        text={selected ?? placeholder ?? ''}
        isOpen={isOpen}
        style={variant === 'danger' && styles.failed}
        textStyle={selected === undefined && [styles.placeholder, placeholderStyle]}
        onPress={() => setIsOpen(!isOpen)}
      />
      {isOpen && (
        <ChoiceList
          choices={options.map((option, position) => ({ label: option, index: position }))}
          textStyle={styles.option}
          onChoose={(picked) => {
            setIndex(picked);
            setIsOpen(false);
          }}
        />
      )}
      {caption ? <Text style={[styles.caption, captionStyle]}>{caption}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { minWidth: 60 },
  label: { marginBottom: 4, fontSize: 16 },
  failed: { borderColor: palette.red2 },
  placeholder: { fontSize: 16, color: palette.warmGrey },
  option: { fontSize: 15 },
  caption: { fontSize: 12, lineHeight: 24, color: palette.brownishGrey },
});
