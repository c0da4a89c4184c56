import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { Sheet } from '@/components/modals/Sheet';
import { RangeCalendar } from '@/components/pickers/RangeCalendar';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector } from '@/core/store/hooks';
import { holdsName } from '@/core/text';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';
import {
  type AppointmentFilterEntry,
  type AppointmentHistoryFilters,
  dateFilterSubType,
  type FilterDay,
  type FilterTable,
  filterRows,
  filterTabs,
  getSelectedDateText,
  isSameEntry,
  isSet,
  type Period,
  pickedRange,
  setStartEndDate,
  touchDay,
  unpicked,
} from './historyFilters';

export interface AppointmentFiltersProps {
  filters: AppointmentHistoryFilters;
  allProcedures: FilterTable;
  close: () => void;
  applyBttnPressed: (
    filters: AppointmentHistoryFilters,
    startDate: FilterDay,
    endDate: FilterDay,
    startDateMCI: FilterDay,
    endDateMCI: FilterDay,
  ) => void;
  resetAllPressed: () => void;
  /** The tall sheet. */
  isAll: boolean;
}

/** The filters of a patient's history, for a modal window. Nothing changes before "Apply". */
export function FilterAppointmentsModal(props: AppointmentFiltersProps) {
  const { filters, allProcedures, close, applyBttnPressed, resetAllPressed, isAll } = props;
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { screenHeight, isTablet } = useWindowSize();
  const today = practiceToday();
  const [rows] = useState(() => filterRows(clinic.selectedDoctors, allProcedures));
  const [working, setWorking] = useState(filters);
  const [period, setPeriod] = useState<Period>({
    start: filters.startDate ?? unpicked(today),
    end: filters.endDate ?? unpicked(today),
  });
  const [active, setActive] = useState(0);
  const [search, setSearch] = useState('');
  const [showsCalendar, setShowsCalendar] = useState(false);
  const tab = filterTabs[active];
  const choosesDoctors = clinic.isStaff || (!clinic.isMyClinic && !clinic.isConsultant);
  const frame = { onClose: close, backdropStyle: styles.backdrop, panelStyle: styles.panel };

  const choose = (entry: AppointmentFilterEntry) => {
    setWorking({ ...working, [tab]: entry });
    if (tab !== 'Appointment Date') return;
    setPeriod(setStartEndDate(period, entry, today));
    setShowsCalendar(entry === dateFilterSubType.dateRange);
  };
  const cancelRange = () => {
    setWorking({ ...working, 'Appointment Date': dateFilterSubType.all });
    setPeriod({ start: unpicked(''), end: unpicked('') });
    setShowsCalendar(false);
  };
  const apply = () => {
    const { startDateMCI = unpicked(today), endDateMCI = unpicked(today) } = filters;
    close();
    applyBttnPressed(working, period.start, period.end, startDateMCI, endDateMCI);
  };

  if (showsCalendar) {
    return (
      <Sheet {...frame}>
        <RangeCalendar
          marked={pickedRange(period)}
          onPickDay={(day) => setPeriod(touchDay(period, day))}
          onCancel={cancelRange}
          onSelect={() => setShowsCalendar(false)}
        />
      </Sheet>
    );
  }

  const isSearched = tab === 'Consultation';
  const periodText = getSelectedDateText(period);
  return (
    <Sheet {...frame} onBackdropPress={close}>
      <FilterPanes
        sections={filterTabs.map((title) => ({
          title,
          isSet: isSet(working, title),
          isHidden: title === 'Doctor Name' && !choosesDoctors,
        }))}
        active={active}
        onSelect={setActive}
        onReset={() => {
          close();
          resetAllPressed();
        }}
        onApply={apply}
        height={screenHeight * (isAll ? 0.85 : 0.6) - 100}
        sectionsWidth={isTablet ? '26%' : '38%'}
        sectionHeight={56}
      >
        <FilterOptionList
          isRuled
          rowHeight={50}
          options={rows[tab].filter(({ title }) => !isSearched || holdsName(title, search))}
          search={{
            text: search,
            onChange: setSearch,
            placeholder: isSearched ? 'Search for Procedure' : undefined,
          }}
          isTicked={(entry) => isSameEntry(entry, working[tab])}
          notesOf={(entry) => {
            const note = entry === dateFilterSubType.dateRange ? periodText : entry.note;
            return note ? [note] : [];
          }}
          onChoose={choose}
        />
      </FilterPanes>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: palette.semiTransparent },
  panel: { paddingHorizontal: 25, paddingTop: 25, paddingBottom: 20 },
});
