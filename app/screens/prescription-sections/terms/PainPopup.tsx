import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { Radio } from '@/components/form/Radio';
import { TextInputWithUnit } from '@/components/form/TextInputWithUnit';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { fieldTouches } from '@/platform/touchWhileTyping';
import type { PendingPain } from './chips';
import { openPanel } from './openPanel';

const scale = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const sides = [
  ['Left', 'left'],
  ['Right', 'right'],
  ['Bilateral ', 'Bilateral'],
];

interface Props {
  title: string;
  pain: PendingPain;
  onChange: (changes: PendingPain) => void;
  onOk: () => void;
}

/** How bad a pain is, since when, and on which side. None of it has to be said. */
export function PainPopup({ title, pain, onChange, onOk }: Props) {
  const [isScaleOpen, setIsScaleOpen] = useState(false);
  const { pain_scale = '', since = '', area = '' } = pain;
  return (
    <View role="group" aria-label={`Pain details of ${title}`} style={[openPanel, styles.popup]}>
      <View style={styles.header}>
        <View style={styles.term}>
          <Text variant="strong" numberOfLines={1} style={styles.termText}>
            {title}
          </Text>
        </View>
        <ScrollView horizontal keyboardShouldPersistTaps="always" style={styles.column}>
          <View {...fieldTouches}>
            <Text numberOfLines={1}>{` - ${pain_scale} - ${since}-${area}`}</Text>
          </View>
        </ScrollView>
      </View>
      <View style={styles.row}>
        <View style={styles.column}>
          <Text variant="caption">Pain Scale</Text>
          <ChoiceBox
            text={String(pain_scale)}
            accessibilityLabel={`Pain Scale ${pain_scale}`.trim()}
            isOpen={isScaleOpen}
            style={styles.scaleBox}
            onPress={() => setIsScaleOpen(!isScaleOpen)}
          />
        </View>
        <View style={styles.column}>
          <Text variant="caption">Since</Text>
          <TextInputWithUnit
            hideUnit
            accessibilityLabel="Since"
            placeholder="Enter Days"
            value={since}
            mainContainer={styles.since}
            onChangeText={(text) => onChange({ since: text })}
          />
        </View>
      </View>
      {isScaleOpen && (
        <View accessibilityRole="menu" style={styles.scale}>
          {scale.map((value) => (
            <Pressable
              key={value}
              accessibilityRole="menuitem"
              accessibilityLabel={String(value)}
              style={[styles.value, value === pain_scale && styles.chosen]}
              onPress={() => {
                onChange({ pain_scale: value });
                setIsScaleOpen(false);
              }}
            >
              <Text variant="input">{value}</Text>
            </Pressable>
          ))}
        </View>
      )}
      <View accessibilityRole="radiogroup" style={styles.sides}>
        {sides.map(([label, side]) => (
          <Radio
            key={side}
            label={label}
            checked={area === side}
            setChecked={() => onChange({ area: side })}
          />
        ))}
      </View>
      <Button title="Ok" style={styles.ok} onPress={onOk} />
    </View>
  );
}

const styles = StyleSheet.create({
  popup: { marginBottom: 12, padding: 12, gap: 8 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  term: {
    maxWidth: '65%',
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 14,
    backgroundColor: palette.navyTwo,
  },
  termText: { color: palette.white },
  row: { flexDirection: 'row', gap: 12 },
  column: { flex: 1 },
  scaleBox: { height: 52, marginBottom: 0, borderRadius: 4 },
  since: { marginTop: 4, marginBottom: 0 },
  scale: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  value: { width: '20%', height: 44, alignItems: 'center', justifyContent: 'center' },
  chosen: { borderRadius: 8, backgroundColor: palette.selectedFilterBG },
  sides: {
    maxWidth: 320,
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingVertical: 6,
  },
  ok: { height: 40, alignSelf: 'flex-end', paddingHorizontal: 40 },
});
