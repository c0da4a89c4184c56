import { useState } from 'react';
import { View } from 'react-native';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { QUEUE_SET_SELECTED_DOCTOR, SET_SELECTED_FILTERS } from '../slice';
import { useProcedures } from '../useProcedures';
import {
  choose,
  defaultFilters,
  doctorOptions,
  type Filters,
  filterSections,
  isChosen,
  isSet,
  searchOptions,
} from './filterChoices';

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
    dispatch({ type: SET_SELECTED_FILTERS, payload: defaultFilters(isQueue) });
  };

  return (
    <View style={{ height: screenHeight - 200 }}>
      <FilterPanes
        sections={sections.map(({ title, filter }) => ({ title, isSet: isSet(filters[filter]) }))}
        active={selected}
        onSelect={(index) => {
          setSearch('');
          setSelected(index);
        }}
        onReset={reset}
        onApply={apply}
      >
        {section && (
          <FilterOptionList
            options={searchOptions(section, search, category)}
            search={{ text: search, onChange: setSearch, placeholder: section.search }}
            isMultiple={isQueue}
            isTicked={(option) => isChosen(filters[section.filter], option, isQueue)}
            onChoose={(option) => setFilters(choose(filters, section.filter, option, isQueue))}
          />
        )}
      </FilterPanes>
    </View>
  );
}
