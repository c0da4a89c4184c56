import { useState } from 'react';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { noRange, pickDay } from '@/components/pickers/period';
import { RangeCalendar } from '@/components/pickers/RangeCalendar';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector } from '@/core/store/hooks';
import { stdFormatDate } from '@/core/time/dates';
import {
  DATE_TAB,
  dateFilterSubType,
  type FilterOption,
  filterOptions,
  filterTabs,
  isDateRange,
  isSameOption,
  isTabOffered,
  isTabSet,
  optionsNamed,
  type TransactionFilters,
} from './filters';

interface Props {
  filters: TransactionFilters;
  allProcedures: string[];
  close: () => void;
  applyBttnPressed: (filters: TransactionFilters) => void;
  resetAllPressed: () => void;
}

/** Edits a copy of the list's filters. Nothing changes before "Apply" or "Reset All". */
export function TransactionFilterLatest(props: Props) {
  const { filters, allProcedures, close, applyBttnPressed, resetAllPressed } = props;
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { isTablet, screenHeight } = useWindowSize();
  const [working, setWorking] = useState(filters);
  const [active, setActive] = useState(filterTabs.indexOf(DATE_TAB));
  const [search, setSearch] = useState('');
  const [isPickingDays, setIsPickingDays] = useState(false);
  /** The marks stay when "Date Range" is chosen anew, until a day is tapped. */
  const [marked, setMarked] = useState(filters.days);

  const tab = filterTabs[active];
  const isSearchable = tab === 'Consultation';
  const options = filterOptions(clinic.selectedDoctors, allProcedures)[tab];
  const { start, end } = working.days;

  function choosePeriod(period: FilterOption) {
    setWorking({ ...working, [DATE_TAB]: period, days: noRange });
    setIsPickingDays(isDateRange(period));
  }
  function tapDay(day: string) {
    const days = pickDay(working.days, day);
    setWorking({ ...working, days });
    setMarked(days);
  }
  function cancelDays() {
    choosePeriod(dateFilterSubType[0]);
    setMarked(noRange);
  }
  const notesOf = (option: FilterOption) => {
    if (option.note) return [option.note];
    return tab === DATE_TAB && isDateRange(option) && start
      ? [`${stdFormatDate(start)} - ${stdFormatDate(end)}`]
      : [];
  };

  return (
    <DynamicCrossModal hideNotch onClose={close} onRequestClose={close}>
      {isPickingDays ? (
        <RangeCalendar
          marked={marked}
          onPickDay={tapDay}
          onCancel={cancelDays}
          onSelect={() => setIsPickingDays(false)}
        />
      ) : (
        <FilterPanes
          sections={filterTabs.map((title) => ({
            title,
            isSet: isTabSet(working, title),
            isHidden: !isTabOffered(title, clinic),
          }))}
          active={active}
          onSelect={setActive}
          canApply={!isDateRange(working[DATE_TAB]) || start !== ''}
          onApply={() => {
            close();
            applyBttnPressed(working);
          }}
          onReset={() => {
            close();
            resetAllPressed();
          }}
          height={screenHeight * 0.85 - 100}
          sectionsWidth={isTablet ? '27%' : '43%'}
        >
          <FilterOptionList
            options={isSearchable ? optionsNamed(search, options) : options}
            isTicked={(option) => isSameOption(option, working[tab])}
            onChoose={(option) =>
              tab === DATE_TAB ? choosePeriod(option) : setWorking({ ...working, [tab]: option })
            }
            search={{
              text: search,
              onChange: setSearch,
              placeholder: isSearchable ? 'Search for Procedure' : undefined,
            }}
            notesOf={notesOf}
            isRuled
            rowHeight={50}
          />
        </FilterPanes>
      )}
    </DynamicCrossModal>
  );
}
