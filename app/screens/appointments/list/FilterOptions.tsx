import { FlatList, Pressable, StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import type { FilterChoice } from '../filters';
import { type FilterSection, isChosen, type PlacedOption, searchOptions } from './filterChoices';
import { HighlightedText } from './HighlightedText';

interface Props {
  section: FilterSection;
  choice: FilterChoice | FilterChoice[];
  search: string;
  category: number;
  /** Several doctors can be ticked. */
  isQueue: boolean;
  onChoose: (option: PlacedOption) => void;
}

export function FilterOptions({ section, choice, search, category, isQueue, onChoose }: Props) {
  return (
    <FlatList
      data={searchOptions(section, search, category)}
      keyExtractor={({ index }) => String(index)}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.list}
      renderItem={({ item }) => {
        const isTicked = isChosen(choice, item, isQueue);
        return (
          <Pressable
            accessibilityRole={isQueue ? 'checkbox' : 'radio'}
            accessibilityLabel={item.title}
            aria-checked={isTicked}
            style={({ pressed }) => [styles.option, pressed && styles.pressed]}
            onPress={() => onChoose(item)}
          >
            <Icon
              name={isTicked ? 'check-circle' : 'check-circle-outline'}
              size={22}
              color={isTicked ? palette.primary : palette.warmGrey12}
            />
            <HighlightedText text={item.title} search={search} style={styles.text} />
          </Pressable>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingVertical: 4 },
  option: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  pressed: { opacity: 0.6 },
  text: { flex: 1 },
});
