import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Text } from '@/components/Text';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import type { Switch } from '../document/types';
import { flagText } from './record';
import { ShowBox } from './Section';

export const MAX_TEXT = 1000;

interface RowProps {
  label: string;
  flag: Switch | undefined;
  /** Without it the box is fixed. */
  onFlag?: (flag: string) => void;
  value?: string | null;
  isLast?: boolean;
  children?: ReactNode;
}

/** A detail of the letterhead, with the box that says whether it is printed. */
export function DetailRow({ label, flag, onFlag, value, isLast, children }: RowProps) {
  const isOn = parseBoolean(flag);
  return (
    <View style={[styles.row, !isLast && styles.ruled]}>
      <View style={styles.line}>
        <Text variant="strong" style={styles.label}>
          {label}
        </Text>
        <ShowBox
          label={`Show ${label}`}
          value={isOn}
          onToggle={onFlag && (() => onFlag(flagText(!isOn)))}
        />
      </View>
      {value ? <Text style={styles.value}>{value}</Text> : null}
      {children}
    </View>
  );
}

export function Heading({ text }: { text: string }) {
  return (
    <Text variant="action" accessibilityRole="header" style={styles.heading}>
      {text}
    </Text>
  );
}

interface FieldProps {
  title: string;
  /** For a screen reader, where several fields have the same title. */
  label?: string;
  value: string | null | undefined;
  onChange: (text: string) => void;
  error?: string;
  kind?: 'lines' | 'phone';
  ref?: Ref<View>;
}

export function Field({
  title,
  label = title,
  value,
  onChange,
  error = '',
  kind,
  ref,
}: FieldProps) {
  // A browser's text area doesn't grow by itself.
  const [contentHeight, setContentHeight] = useState<number>();
  const isLines = kind === 'lines';
  return (
    <View ref={ref}>
      <FloatingTitleTextInputField
        noAutoFocus
        attrName={title}
        title={title}
        titleActiveColor={palette.brownishGrey}
        value={value ?? ' '}
        error={error}
        maxLength={MAX_TEXT}
        multiline={isLines}
        keyboardType={kind === 'phone' ? 'phone-pad' : 'default'}
        textInputStyles={
          isLines && { maxHeight: 150, minHeight: Math.min(150, Math.max(54, contentHeight ?? 0)) }
        }
        otherTextInputProps={{
          accessibilityLabel: label,
          onContentSizeChange: isLines
            ? ({ nativeEvent }) => setContentHeight(nativeEvent.contentSize.height)
            : undefined,
        }}
        updateMasterState={(_name, text) => onChange(text)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingBottom: 12 },
  ruled: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  line: { flexDirection: 'row', alignItems: 'center' },
  label: { flex: 1 },
  value: { marginTop: -8, marginRight: 36, color: palette.brownishGrey },
  heading: { marginTop: 20, marginBottom: 4, letterSpacing: 0.5, color: palette.brownishGrey },
});
