import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { type FilterSection, type Filters, isSet } from './filterChoices';

interface Props {
  sections: FilterSection[];
  filters: Filters;
  selected: number;
  onSelect: (index: number) => void;
}

/** What can be filtered by; a dot marks what is. */
export function FilterSections({ sections, filters, selected, onSelect }: Props) {
  return (
    <ScrollView style={styles.column} accessibilityRole="tablist">
      {sections.map(({ title, filter }, index) => {
        const isFiltered = isSet(filters[filter]);
        return (
          <Pressable
            key={title}
            accessibilityRole="tab"
            accessibilityLabel={isFiltered ? `${title}, set` : title}
            aria-selected={index === selected}
            style={({ pressed }) => [
              styles.section,
              index === selected && styles.selected,
              pressed && styles.pressed,
            ]}
            onPress={() => onSelect(index)}
          >
            <Text style={[styles.title, index === selected && styles.selectedTitle]}>{title}</Text>
            {isFiltered && <View style={styles.dot} />}
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  column: { flexGrow: 0, width: 132, backgroundColor: palette.warmGrey9 },
  section: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingLeft: 22,
    paddingRight: 8,
    paddingVertical: 8,
    borderLeftWidth: 3,
    borderLeftColor: 'transparent',
  },
  selected: { borderLeftColor: palette.indicator, backgroundColor: palette.white },
  pressed: { opacity: 0.6 },
  title: { flexShrink: 1 },
  selectedTitle: { fontFamily: typography.secondary },
  dot: { width: 7, height: 7, borderRadius: 4, backgroundColor: palette.red2 },
});
