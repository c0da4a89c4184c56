/*
 * Lets the user search a loaded list of procedures and press the ones to book. It combines the
 * fixed and the loaded entries, and procedureRows then filters them, orders them and marks the
 * chosen ones. The choice is read from the booking slice but not written here: a press goes to the
 * parent, and the rows change once the parent has updated the slice. The parent also decides
 * whether a press replaces or toggles.
 */
import { useMemo, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { SearchBar } from '@/components/form/SearchBar';
import { HighlightedText } from '@/components/HighlightedText';
import { Icon } from '@/components/Icon';
import { EmptyView } from '@/components/lists/EmptyView';
import { FailedLine } from '@/components/lists/FailedLine';
import { GrowingList } from '@/components/lists/GrowingList';
import { usePicksOnTop } from '@/components/lists/usePicksOnTop';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Headed, StepCard } from '../booking/parts';
import { useBooking } from '../booking/state';
import type { SelectedProcedure } from '../records';
import { type ProcedureRow, procedureRows } from './search';

/**
 * Serves both as the least height of a row and as the estimate for the height of the whole list,
 * so the two stay in step.
 */
const ROW_HEIGHT = 52;
const EMPTY_HEIGHT = 190;
/**
 * One shared array, because a new empty one on each render would change the dependencies of the
 * memo below and rebuild the list each time.
 */
const none: SelectedProcedure[] = [];

interface Props {
  load: Load<SelectedProcedure[]>;
  /** Stand before the loaded ones, once the backend has answered. */
  fixed?: SelectedProcedure[];
  /** Only one can be chosen. */
  isSingle?: boolean;
  /** A list of few rows takes less. */
  height: number;
  onSelectProcedure: (procedure: SelectedProcedure) => void;
}

export function ProcedureSearchAndList(props: Props) {
  const { load, fixed = none, isSingle = false, height, onSelectProcedure } = props;
  const [search, setSearch] = useState('');
  const chosen = useBooking((booking) => booking.resourceSelectedProcedureList);
  // The fixed entries wait for an answer: while loading, or after a failure without a reply, there
  // are none. After a failure that did bring a reply they are offered alone, below the failure
  // line and its retry.
  const procedures = useMemo(() => {
    if (load.face === 'ready') return [...fixed, ...load.data];
    return load.face === 'failed' && load.reply ? fixed : none;
  }, [load, fixed]);
  // The picks that go on top are kept apart from the current choice: first decides the order and
  // chosen only the tick. A row that is pressed can so change its tick without having to move.
  const first = usePicksOnTop(chosen, [procedures, search]);
  const rows = useMemo(
    () => procedureRows(procedures, { chosen, first }, search),
    [procedures, chosen, first, search],
  );

  // The box is sized by the number of procedures before the search, so it doesn't jump while the
  // user types. With a limit of 300, three procedures need 156 and get 190, five get 260, and ten
  // need 520 and get 300.
  return (
    <StepCard style={styles.card}>
      <Headed heading="Procedure:">
        <SearchBar
          placeholder="Search Procedure"
          searchText={search}
          onChangeSearchText={setSearch}
        />
      </Headed>
      {load.face === 'failed' && <FailedLine text={load.message} onRetry={load.reload} />}
      <View
        style={{ height: Math.min(height, Math.max(EMPTY_HEIGHT, procedures.length * ROW_HEIGHT)) }}
      >
        {rows.length > 0 && (
          <GrowingList
            data={rows}
            keyExtractor={({ procedure }) => String(procedure.id)}
            nestedScrollEnabled
            drawDistance={100}
            maintainVisibleContentPosition={{ disabled: true }}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            renderItem={({ item }) => (
              <Row {...item} search={search} isSingle={isSingle} onPress={onSelectProcedure} />
            )}
          />
        )}
        {load.face === 'loading' && (
          <ActivityIndicator
            size="large"
            color={palette.primary}
            accessibilityLabel="Loading"
            style={styles.fill}
          />
        )}
        {load.face === 'ready' && rows.length === 0 && (
          <EmptyView
            picture={<NoDocumentsArt width={250} height={120} />}
            title="No Data Found"
            style={styles.fill}
          />
        )}
      </View>
    </StepCard>
  );
}

/**
 * Adds to a row's data the search text to highlight, and whether the row acts as a radio button or
 * a checkbox.
 */
interface RowProps extends ProcedureRow {
  search: string;
  isSingle: boolean;
  onPress: (procedure: SelectedProcedure) => void;
}

/**
 * Holds no state of its own: the tick comes from isSelected, and a press only hands the procedure
 * up. The role for screen readers follows isSingle, though the icons are the same in both cases.
 */
function Row({ procedure, isSelected, search, isSingle, onPress }: RowProps) {
  return (
    <Pressable
      accessibilityRole={isSingle ? 'radio' : 'checkbox'}
      accessibilityLabel={procedure.procedure_name}
      aria-checked={isSelected}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress(procedure)}
    >
      <HighlightedText text={procedure.procedure_name} search={search} style={styles.name} />
      <Icon
        name={isSelected ? 'check-circle' : 'check-circle-outline'}
        color={isSelected ? palette.primary : palette.silverTwo}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { gap: 4, paddingBottom: 8 },
  fill: { flex: 1 },
  row: {
    minHeight: ROW_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  name: { flexGrow: 1, flexShrink: 1 },
});
