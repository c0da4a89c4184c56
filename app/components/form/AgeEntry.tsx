import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { AgePicker } from '@/components/pickers/AgePicker';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { changeAge, leaveAge, type TypedAge } from '@/core/time/typedAge';
import { Pressable } from '@/platform/pressable';
import { TextEntry } from './TextEntry';

interface Props {
  age: TypedAge;
  onChange: (age: TypedAge) => void;
  say: (message: string) => void;
  isEditable?: boolean;
  error?: string;
  /** Gives the heading an information icon. */
  onInfo?: () => void;
}

const parts = [
  { title: 'Years', part: 'years', maxLength: 3 },
  { title: 'Months', part: 'months', maxLength: 2 },
  { title: 'Days', part: 'days', maxLength: 2 },
] as const;

/** The age of a patient whose date of birth nobody knows: typed, or chosen from wheels. */
export function AgeEntry({ age, onChange, say, isEditable = true, error, onInfo }: Props) {
  const [isChoosing, setIsChoosing] = useState(false);
  return (
    <View>
      <View style={styles.heading}>
        <Text style={styles.label}>
          Age <Text style={styles.required}>*</Text>
        </Text>
        {onInfo && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="About the age"
            hitSlop={14}
            onPress={onInfo}
          >
            <Icon name="information-outline" size={16} />
          </Pressable>
        )}
      </View>
      <View style={styles.row}>
        {parts.map(({ title, part, maxLength }) => (
          <View key={part} style={styles.part}>
            <TextEntry
              title={title}
              value={age[part]}
              maxLength={maxLength}
              keyboardType="numeric"
              isEditable={isEditable}
              titleInActiveSize={12}
              isShowUpdownArrow
              arrowsAction={() => setIsChoosing(true)}
              onEndEditing={() => isEditable && onChange(leaveAge(age))}
              onChange={(text) => {
                const { age: changed, refusal } = changeAge(age, part, text);
                if (refusal) say(refusal);
                onChange(changed);
              }}
            />
          </View>
        ))}
      </View>
      {error ? (
        <Text accessibilityLiveRegion="polite" style={styles.required} text={error} />
      ) : null}
      {isChoosing && (
        <AgePicker age={leaveAge(age)} setAge={onChange} hidePicker={() => setIsChoosing(false)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { marginBottom: 6, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 12, color: palette.brownishGrey },
  required: { fontSize: 12, color: palette.red2 },
  row: { flexDirection: 'row', gap: 8 },
  part: { flex: 1 },
});
