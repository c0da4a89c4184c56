import { useMemo, useState } from 'react';
import { FlatList, Keyboard, Pressable, StyleSheet, View } from 'react-native';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { HighlightedText } from '@/components/HighlightedText';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { isActive } from '../pickerEntries';
import type { ProcedurePickerEntry } from '../records';
import { countLine, type PickerRowFacts, pickerRows } from './pickerRows';

interface Props {
  entries: readonly ProcedurePickerEntry[];
  /** Inactive procedures look like the others. */
  offersInactive: boolean;
  isResource: boolean;
  onChoose: (index: number) => void;
  onAddNew?: () => void;
  onClose: () => void;
}

/** All consultation types and procedures, with a search. */
export function ProcedureListPage(props: Props) {
  const { entries, offersInactive, isResource, onChoose, onAddNew, onClose } = props;
  const { top, left, right, bottom } = useInsets();
  const [searchText, setSearchText] = useState('');
  const filteredList = useMemo(() => pickerRows(entries, searchText), [entries, searchText]);
  return (
    <KeyboardAvoider
      style={[styles.page, { paddingTop: top, paddingLeft: left, paddingRight: right }]}
    >
      {onAddNew && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="+ Add New Procedure"
          style={({ pressed }) => [styles.row, styles.add, pressed && styles.pressed]}
          onPress={onAddNew}
        >
          <Text variant="secondary" style={styles.link} text="+ Add New Procedure" />
        </Pressable>
      )}
      <SearchBarWithBackBttn
        autoFocus
        placeholder="Search for Procedure"
        searchText={searchText}
        onChangeSearchText={setSearchText}
        onClear={() => {
          Keyboard.dismiss();
          setSearchText('');
        }}
        onPressBack={onClose}
        containerStyle={styles.search}
      />
      {(!isResource || filteredList.length === 0) && (
        <Text variant="action" style={styles.count} text={countLine(filteredList.length)} />
      )}
      <FlatList
        data={filteredList}
        keyExtractor={({ index }) => String(index)}
        initialNumToRender={20}
        windowSize={10}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 16 }}
        renderItem={({ item }) => {
          const isFaded = !offersInactive && !isActive(item.entry);
          return (
            <Row
              {...item}
              searchText={searchText}
              isFaded={isFaded}
              onPress={isFaded && !isResource ? undefined : () => onChoose(item.index)}
            />
          );
        }}
      />
    </KeyboardAvoider>
  );
}

interface RowProps extends PickerRowFacts {
  searchText: string;
  isFaded: boolean;
  onPress?: () => void;
}

function Row({ entry, header, searchText, isFaded, onPress }: RowProps) {
  return (
    <View>
      {header ? <Text variant="strong" style={styles.letter} text={header} /> : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={entry.procedure_name}
        disabled={!onPress}
        style={({ pressed }) => [styles.row, isFaded && styles.faded, pressed && styles.pressed]}
        onPress={onPress}
      >
        <HighlightedText text={entry.procedure_name} search={searchText} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
  add: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  link: { color: palette.navyTwo },
  search: { paddingVertical: 8, paddingLeft: 6, paddingRight: 16 },
  count: { paddingHorizontal: 16, paddingVertical: 8, color: palette.brownishGrey },
  letter: { paddingHorizontal: 16, paddingVertical: 4, backgroundColor: palette.appBackground },
  row: {
    minHeight: 52,
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  faded: { opacity: 0.3 },
  pressed: { backgroundColor: palette.highlightedBG },
});
