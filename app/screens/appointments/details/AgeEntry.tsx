import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AgePicker } from '@/components/pickers/AgePicker';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { TypedAge } from './ages';
import { TextEntry } from './FormFields';
import { changeAge, leaveAge } from './typedAge';

interface Props {
  age: TypedAge;
  onChange: (age: TypedAge) => void;
  say: (message: string) => void;
}

const parts = [
  { title: 'Years', part: 'years', maxLength: 3 },
  { title: 'Months', part: 'months', maxLength: 2 },
  { title: 'Days', part: 'days', maxLength: 2 },
] as const;

/** The age of a patient whose date of birth nobody knows: typed, or chosen from wheels. */
export function AgeEntry({ age, onChange, say }: Props) {
  const [isChoosing, setIsChoosing] = useState(false);
  return (
    <View>
      <Text style={styles.label}>
        Age <Text style={styles.required}>*</Text>
      </Text>
      <View style={styles.row}>
        {parts.map(({ title, part, maxLength }) => (
          <View key={part} style={styles.part}>
            <TextEntry
              title={title}
              value={age[part]}
              maxLength={maxLength}
              keyboardType="numeric"
              isShowUpdownArrow
              arrowsAction={() => setIsChoosing(true)}
              onEndEditing={() => onChange(leaveAge(age))}
              onChange={(text) => {
                const { age: changed, refusal } = changeAge(age, part, text);
                if (refusal) say(refusal);
                onChange(changed);
              }}
            />
          </View>
        ))}
      </View>
      {isChoosing && (
        <AgePicker age={leaveAge(age)} setAge={onChange} hidePicker={() => setIsChoosing(false)} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  label: { marginBottom: 6, fontSize: 12, color: palette.brownishGrey },
  required: { fontSize: 12, color: palette.red2 },
  row: { flexDirection: 'row', gap: 8 },
  part: { flex: 1 },
});
