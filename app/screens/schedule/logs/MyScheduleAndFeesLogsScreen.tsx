import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoDocumentsArt } from '@/assets/art/NoDocumentsArt';
import { RadioGroup } from '@/components/form/RadioGroup';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { IconButton } from '@/components/IconButton';
import { EmptyView } from '@/components/lists/EmptyView';
import { PagedList } from '@/components/lists/PagedList';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { usePages } from '@/core/requests/usePages';
import { useActing } from '@/core/session/currentActing';
import { palette } from '@/core/theme';
import { useNewDay } from '@/core/time/useNewDay';
import { fetchProcedures } from '../picker/useTypeChoice';
import type { ScheduleLogEntry } from '../records';
import { placeOf } from '../requests';
import { FilterLogsScreen } from './FilterLogsScreen';
import { LogCard } from './LogCard';
import { defaultLogsFilters, filterFields, hasFilters, named } from './logFilters';
import { MYVACATION } from './logKinds';
import { delayTrail, type LogRow, logRow, trails } from './trails';

const PER_PAGE = 10;
const vacationOrDelay = [{ name: 'My Vacations' }, { name: 'Delay Marking' }];

/** The trail of changes behind one of the schedule screens. */
export function MyScheduleAndFeesLogsScreen(props: ScreenProps<'MyScheduleAndFeesLogsScreen'>) {
  const { navigation, route } = props;
  const { fromScreen } = route.params;
  const who = useActing();
  const { isTablet } = useWindowSize();
  const [filters, setFilters] = useState(defaultLogsFilters);
  const [isDelaySelected, setIsDelaySelected] = useState(false);
  const [isFilterOpen, setIsFilterOpen] = useState(false);
  const trail = isDelaySelected ? delayTrail : trails[fromScreen];

  const body = {
    ...placeOf(who),
    ...filterFields(filters, new Date()),
    record_per_page: String(PER_PAGE),
  };
  const pages = usePages<LogRow, string[]>([body, fromScreen, isDelaySelected], {
    idOf: ({ key }) => key,
    load: async (page, need) => {
      const reply = await need(() => trail.read({ ...body, page_number: String(page) }));
      const entries: ScheduleLogEntry[] = reply.data;
      return {
        rows: entries.map((entry, index) => logRow(entry, (page - 1) * PER_PAGE + index)),
        total: Number(reply.total_records),
        facts: (reply.doctor_list ?? []).filter(Boolean),
      };
    },
  });
  const procedures = useLoaded([placeOf(who)], async (need) =>
    (await fetchProcedures(need, who)).map(({ id, procedure_name }) => ({
      ...named(procedure_name ?? ''),
      id,
    })),
  );

  useNewDay(() => setFilters({ ...filters }));

  const isFiltered = hasFilters(filters);
  const rightView = () => (
    <View style={styles.filter}>
      <IconButton
        icon="filter-variant"
        label={isFiltered ? 'Filter, set' : 'Filter'}
        size={22}
        onPress={() => setIsFilterOpen(true)}
      />
      {isFiltered && <View pointerEvents="none" style={styles.dot} />}
    </View>
  );

  return (
    <Screen>
      <UniversalNavigationHeader
        title="Logs"
        goBack={navigation.goBack}
        showRightView
        rightView={rightView}
      />
      {fromScreen === MYVACATION && (
        <View style={styles.radios}>
          <RadioGroup
            options={vacationOrDelay}
            selectedIndex={Number(isDelaySelected)}
            flexDirection="row"
            padding={14}
            setSelectedIndex={(index) => {
              setIsDelaySelected(index === 1);
              setFilters(defaultLogsFilters);
            }}
          />
        </View>
      )}
      <PagedList
        pages={pages}
        noun="logs"
        pullToRefresh
        numColumns={isTablet ? 2 : 1}
        onEndReachedThreshold={0.7}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={isTablet ? styles.tabletList : styles.list}
        empty={
          <EmptyView
            picture={<NoDocumentsArt width={250} height={120} />}
            title="No Logs Found"
            style={styles.empty}
          />
        }
        renderItem={({ item }) => <LogCard row={item} trail={trail} />}
      />
      {isFilterOpen && (
        <FilterLogsScreen
          filters={filters}
          consultationList={procedures.face === 'ready' ? procedures.data : []}
          roleNameList={(pages.facts ?? []).map(named)}
          hidden={trail.hidden}
          onApplyBttnPress={setFilters}
          onResetBttnPress={() => setFilters(defaultLogsFilters)}
          onRequestClose={() => setIsFilterOpen(false)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  filter: { marginRight: 8 },
  dot: {
    position: 'absolute',
    top: 10,
    right: 8,
    width: 6,
    height: 6,
    borderRadius: 3,
    backgroundColor: palette.red2,
  },
  radios: { flexDirection: 'row', paddingHorizontal: 20, backgroundColor: palette.white },
  list: { paddingVertical: 16, paddingHorizontal: 8 },
  tabletList: { padding: 16 },
  empty: { marginTop: 120 },
});
