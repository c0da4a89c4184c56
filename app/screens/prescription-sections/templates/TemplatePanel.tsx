import { useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { growing } from '../frame/nearEnd';
import { useStepScroll } from '../frame/stepScroll';
import { openPanel } from '../terms/openPanel';
import { type SectionalTemplate, templatesWith } from './templates';

const BATCH = 20;

interface Props {
  templates: readonly SectionalTemplate[];
  selected?: SectionalTemplate;
  onApply: (template: SectionalTemplate) => void;
  onDelete: (template: SectionalTemplate) => void;
}

/** The open list of a section's templates, under its search. */
export function TemplatePanel({ templates, selected, onApply, onDelete }: Props) {
  const [search, setSearch] = useState('');
  const [count, setCount] = useState(BATCH);
  const panel = useRef<View>(null);
  const { reveal } = useStepScroll();
  const shown = templatesWith(templates, search);
  return (
    <View ref={panel} style={[openPanel, styles.panel]} onLayout={() => reveal(panel.current)}>
      <SearchBar
        placeholder="Search Template"
        searchText={search}
        containerStyle={styles.search}
        onChangeSearchText={setSearch}
      />
      {shown.length === 0 && <Text style={styles.empty}>No Options</Text>}
      <ScrollView
        {...growing(1, () => count < shown.length && setCount(count + BATCH))}
        accessibilityRole="menu"
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
      >
        {shown.slice(0, count).map((template) => {
          const isSelected = template.id === selected?.id;
          const ink = isSelected && styles.selectedText;
          return (
            <View key={template.id} style={[styles.row, isSelected && styles.selected]}>
              <Pressable
                accessibilityRole="menuitem"
                accessibilityLabel={template.label}
                aria-selected={isSelected}
                style={({ pressed }) => [styles.entry, pressed && styles.pressed]}
                onPress={() => onApply(template)}
              >
                <Text variant="input" numberOfLines={2} text={template.label} style={ink} />
                <Text variant="caption" text={template.date} style={ink} />
              </Pressable>
              <IconButton
                icon="trash-can-outline"
                color={isSelected ? palette.white : undefined}
                label={`Delete ${template.label}`}
                size={20}
                onPress={() => onDelete(template)}
              />
            </View>
          );
        })}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { maxHeight: 260 },
  search: { margin: 8, flexGrow: 0, flexShrink: 0 },
  empty: { padding: 16, paddingTop: 8, textAlign: 'center', color: palette.brownishGrey },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
  },
  selected: { backgroundColor: palette.NVRBlue },
  selectedText: { color: palette.white },
  entry: { flex: 1, paddingVertical: 10, paddingLeft: 12 },
  pressed: { opacity: 0.6 },
});
