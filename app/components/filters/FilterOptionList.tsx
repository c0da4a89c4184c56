import { useRef } from 'react';
import { FlatList, StyleSheet, type TextInput, View } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { HighlightedText } from '@/components/HighlightedText';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props<Option> {
  /** The rows as they are shown: what a search leaves is the owner's rule. */
  options: readonly Option[];
  isTicked: (option: Option) => boolean;
  onChoose: (option: Option) => void;
  /** Several can be ticked. */
  isMultiple?: boolean;
  /** Stands out in the titles. The field for it is there only with a placeholder. */
  search?: { text: string; onChange: (text: string) => void; placeholder?: string };
  /** Small lines under a title, such as the chosen period. */
  notesOf?: (option: Option) => readonly string[];
  /** Thin lines between the rows. */
  isRuled?: boolean;
  rowHeight?: number;
}

/** The right pane of `FilterPanes`: options with their ticks, under a search field or not. */
export function FilterOptionList<Option extends { title: string }>({
  options,
  isTicked,
  onChoose,
  isMultiple = false,
  search,
  notesOf,
  isRuled = false,
  rowHeight = 44,
}: Props<Option>) {
  const input = useRef<TextInput>(null);
  return (
    <>
      {search?.placeholder ? (
        <SearchBar
          ref={input}
          placeholder={search.placeholder}
          searchText={search.text}
          onChangeSearchText={search.onChange}
          onClear={() => {
            search.onChange('');
            input.current?.focus();
          }}
          containerStyle={styles.search}
        />
      ) : null}
      <FlatList
        data={options}
        keyExtractor={(_, index) => String(index)}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        renderItem={({ item, index }) => {
          const ticked = isTicked(item);
          const notes = notesOf?.(item) ?? [];
          return (
            <Pressable
              accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
              accessibilityLabel={[item.title, ...notes].join(', ')}
              aria-checked={ticked}
              style={({ pressed }) => [
                styles.option,
                { minHeight: rowHeight },
                isRuled && index > 0 && styles.line,
                pressed && styles.pressed,
              ]}
              onPress={() => onChoose(item)}
            >
              <Icon
                name={ticked ? 'check-circle' : 'check-circle-outline'}
                size={22}
                color={ticked ? palette.primary : palette.warmGrey12}
              />
              <View style={styles.texts}>
                <HighlightedText text={item.title} search={search?.text ?? ''} />
                {notes.map((note) => (
                  <Text key={note} variant="caption" text={note} />
                ))}
              </View>
            </Pressable>
          );
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  search: { flexGrow: 0, marginTop: 12, marginHorizontal: 16 },
  list: { paddingVertical: 4 },
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    marginHorizontal: 16,
    paddingVertical: 8,
  },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
  texts: { flex: 1 },
});
