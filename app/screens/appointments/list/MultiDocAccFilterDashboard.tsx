import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { SearchBar } from '@/components/form/SearchBar';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { QUEUE_ADD_BOOKING, QUEUE_SET_SELECTED_DOCTOR, SET_SELECTED_FILTERS } from '../slice';
import { FilterOptions } from './FilterOptions';
import { FilterSections } from './FilterSections';
import {
  choose,
  defaultFilters,
  doctorOptions,
  type Filters,
  filterSections,
} from './filterChoices';
import { useProcedures } from './useProcedures';

const APPLY_MS = 100;

/** What the day's list is filtered by, or whose queue is shown. Nothing changes before "Apply". */
export function MultiDocAccFilterDashboard({ close }: { close: () => void }) {
  const list = useAppSelector((state) => state.DoctorApptReducer);
  const { isAdminDoctor, isStaff } = useAppSelector((state) => state.ClinicModuleReducer);
  const { screenHeight } = useWindowSize();
  const dispatch = useDispatch();
  const [filters, setFilters] = useState<Filters>(() => ({
    selectedDocs: list.selectedDocs,
    selectedConsultationType: list.selectedConsultationType,
    sortByOption: list.sortByOption,
    presSelectedFilter: list.presSelectedFilter,
  }));
  const [selected, setSelected] = useState(0);
  const [search, setSearch] = useState('');

  const { consultation_category: category, isQueueSelected: isQueue } = list;
  const choosesDoctors = isAdminDoctor || isStaff;
  const doctors = doctorOptions(list.doctor_appointments, category);
  const procedures = useProcedures(
    category === 0 && !isQueue,
    doctors.slice(1).map(({ value }) => String(value)),
    choosesDoctors,
  );
  const sections = filterSections(category, isQueue, choosesDoctors, doctors, procedures);
  const section = sections[selected];

  const apply = () => {
    close();
    setTimeout(() => {
      if (isQueue) dispatch({ type: QUEUE_SET_SELECTED_DOCTOR, payload: filters.selectedDocs });
      else dispatch({ type: SET_SELECTED_FILTERS, payload: filters });
    }, APPLY_MS);
  };
  const reset = () => {
    close();
    dispatch({ type: QUEUE_ADD_BOOKING, payload: false });
    dispatch({ type: SET_SELECTED_FILTERS, payload: defaultFilters(isQueue) });
  };

  return (
    <View style={{ height: screenHeight - 200 }}>
      <Text accessibilityRole="header" style={styles.title}>
        Filter
      </Text>
      <View style={styles.columns}>
        <FilterSections
          sections={sections}
          filters={filters}
          selected={selected}
          onSelect={(index) => {
            setSearch('');
            setSelected(index);
          }}
        />
        {section && (
          <View style={styles.options}>
            {section.search && (
              <SearchBar
                key={section.title}
                placeholder={section.search}
                searchText={search}
                onChangeSearchText={setSearch}
                containerStyle={styles.search}
              />
            )}
            <FilterOptions
              section={section}
              choice={filters[section.filter]}
              search={search}
              category={category}
              isQueue={isQueue}
              onChoose={(option) => setFilters(choose(filters, section.filter, option, isQueue))}
            />
          </View>
        )}
      </View>
      <View style={styles.buttons}>
        <Button variant="secondary" title="Reset All" style={styles.button} onPress={reset} />
        <Button title="Apply" style={styles.button} onPress={apply} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 12, fontSize: 20, fontFamily: typography.secondary },
  // The sections reach the sheet's edge.
  columns: {
    flex: 1,
    flexDirection: 'row',
    marginHorizontal: -25,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: palette.whiteTwo,
  },
  options: { flex: 1, paddingTop: 12 },
  search: { flexGrow: 0, marginHorizontal: 16 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
  button: { height: 44, minWidth: 120 },
});
