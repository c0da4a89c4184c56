import { useMemo, useState } from 'react';
import { FlatList, Pressable, StyleSheet, View } from 'react-native';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { HighlightedText } from '@/components/HighlightedText';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { type Labelled, type TypeRow, typeRows } from './typeRows';

interface Props<Entry> {
  visible?: boolean;
  onRequestClose: () => void;
  consulationList: readonly Entry[];
  onchangeValue: (entry: Entry, index: number) => void;
}

/** The consultation types and procedures, on a page of their own. Only a choice clears its search. */
export function ConsulationListModal<Entry extends Labelled>({
  visible = false,
  onRequestClose,
  consulationList,
  onchangeValue,
}: Props<Entry>) {
  const [search, setSearch] = useState('');
  const choose = (index: number) => {
    setSearch('');
    onchangeValue(consulationList[index], index);
  };
  return (
    <SystemModal
      visible={visible}
      onRequestClose={onRequestClose}
      accessibilityLabel="List of procedures"
    >
      <Page
        entries={consulationList}
        search={search}
        onSearch={setSearch}
        onChoose={choose}
        onBack={onRequestClose}
      />
    </SystemModal>
  );
}

interface PageProps {
  entries: readonly Labelled[];
  search: string;
  onSearch: (text: string) => void;
  onChoose: (index: number) => void;
  onBack: () => void;
}

function Page({ entries, search, onSearch, onChoose, onBack }: PageProps) {
  const { top, left, right, bottom } = useInsets();
  const rows = useMemo(() => typeRows(entries, search), [entries, search]);
  return (
    <KeyboardAvoider
      style={[styles.page, { paddingTop: top, paddingLeft: left, paddingRight: right }]}
    >
      <SearchBarWithBackBttn
        autoFocus
        placeholder="Search for Procedure"
        searchText={search}
        onChangeSearchText={onSearch}
        onPressBack={onBack}
        containerStyle={styles.search}
      />
      <Text variant="action" style={styles.count}>{`LIST OF PROCEDURES (${rows.length})`}</Text>
      <FlatList
        data={rows}
        keyExtractor={({ mainIndex }) => String(mainIndex)}
        initialNumToRender={20}
        windowSize={10}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ paddingBottom: bottom + 16 }}
        renderItem={({ item }) => <Row row={item} search={search} onChoose={onChoose} />}
      />
    </KeyboardAvoider>
  );
}

function Row({ row, search, onChoose }: { row: TypeRow } & Pick<PageProps, 'search' | 'onChoose'>) {
  return (
    <View>
      {row.header ? (
        <Text variant="strong" style={styles.letter}>
          {row.header}
        </Text>
      ) : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={row.label}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        onPress={() => onChoose(row.mainIndex)}
      >
        <HighlightedText text={row.label} search={search} />
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: palette.white },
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
  pressed: { backgroundColor: palette.highlightedBG },
});
