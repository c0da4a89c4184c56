import { FlatList, StyleSheet, View } from 'react-native';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { HighlightedText } from '@/components/HighlightedText';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { TypeRow } from './typeRows';

interface ListedRow extends TypeRow {
  isFaded?: boolean;
  disabled?: boolean;
}

interface Props {
  rows: readonly ListedRow[];
  /** The line above the rows. */
  count?: string;
  search: string;
  onSearch: (text: string) => void;
  onClear?: () => void;
  onChoose: (mainIndex: number) => void;
  onAddNew?: () => void;
  onBack: () => void;
}

/** A page of consultation types and procedures, with a search. */
export function ProcedureList(props: Props) {
  const { rows, count, search, onSearch, onClear, onChoose, onAddNew, onBack } = props;
  const { top, left, right, bottom } = useInsets();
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
        searchText={search}
        onChangeSearchText={onSearch}
        onClear={onClear}
        onPressBack={onBack}
        containerStyle={styles.search}
      />
      {count ? <Text variant="action" style={styles.count} text={count} /> : null}
      <FlatList
        data={rows}
        keyExtractor={({ mainIndex }) => String(mainIndex)}
        initialNumToRender={20}
        windowSize={5}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 16 }}
        renderItem={({ item }) => <Row row={item} search={search} onChoose={onChoose} />}
      />
    </KeyboardAvoider>
  );
}

function Row({ row, search, onChoose }: { row: ListedRow } & Pick<Props, 'search' | 'onChoose'>) {
  const { header, label, mainIndex, isFaded, disabled } = row;
  return (
    <View>
      {header ? <Text variant="strong" style={styles.letter} text={header} /> : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={label}
        disabled={disabled}
        style={({ pressed }) => [styles.row, isFaded && styles.faded, pressed && styles.pressed]}
        onPress={() => onChoose(mainIndex)}
      >
        <HighlightedText text={label} search={search} />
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
