import { useState } from 'react';
import { FilterButtons } from '@/components/filters/FilterButtons';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { type DayRange, getMarkedDates, noRange } from '@/components/pickers/period';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { holdsName } from '@/core/text';
import { stdFormatDate } from '@/core/time/dates';
import {
  type ChoiceKey,
  categoriesOf,
  isSet,
  type LogFilterOption,
  type LogsFilters,
  onPressDateSubFilter,
  periodOf,
  RANGE,
  touchDay,
} from './logFilters';

interface Props {
  filters: LogsFilters;
  consultationList: readonly LogFilterOption[];
  roleNameList: readonly LogFilterOption[];
  /** The categories that the trail on show doesn't have. */
  hidden: readonly ChoiceKey[];
  onApplyBttnPress: (filters: LogsFilters) => void;
  onResetBttnPress: () => void;
  onRequestClose: () => void;
}

/** The filters of the logs. Nothing changes before "Apply". */
export function FilterLogsScreen(props: Props) {
  const { filters, consultationList, roleNameList, hidden, onRequestClose } = props;
  const { screenHeight } = useWindowSize();
  const [working, setWorking] = useState(filters);
  const [active, setActive] = useState(0);
  const [search, setSearch] = useState('');
  const [showCalendar, setShowCalendar] = useState(false);
  const [touched, setTouched] = useState(noRange);
  const change = (changes: Partial<LogsFilters>) => setWorking({ ...working, ...changes });
  const categories = categoriesOf(consultationList, roleNameList);
  const { key, placeholder, choices } = categories[active];

  const choose = (option: LogFilterOption) => {
    if (key !== 'dateFilter') return change({ [key]: option });
    change({ dateFilter: option, ...onPressDateSubFilter(option.value, new Date()) });
    setShowCalendar(option.value === RANGE);
  };
  const leaveCalendar = (changes: Partial<LogsFilters>) => {
    change(changes);
    setShowCalendar(false);
  };
  const { dateFilter, startDate, endDate } = filters;
  const cancelRange = () => leaveCalendar({ dateFilter, startDate, endDate });

  if (showCalendar) {
    const applied: DayRange = { start: startDate.dateString, end: endDate.dateString };
    const marked = touched.start || dateFilter.value !== RANGE ? touched : applied;
    const select = () => leaveCalendar(periodOf(marked, new Date()));
    return (
      <DynamicCrossModal
        hideNotch
        onClose={cancelRange}
        footer={
          <FilterButtons
            quiet={{ title: 'cancel', onPress: cancelRange }}
            main={{ title: 'select', onPress: select }}
          />
        }
      >
        <Text variant="title" accessibilityRole="header" text="Filter" />
        <MonthCalendar
          markingType="period"
          markedDates={getMarkedDates(marked)}
          onDayPress={({ dateString }) => setTouched(touchDay(touched, dateString))}
        />
      </DynamicCrossModal>
    );
  }

  return (
    <DynamicCrossModal
      hideNotch
      onClose={onRequestClose}
      onRequestClose={onRequestClose}
      subContainerStyle={{ height: Math.max(screenHeight - 200, 360) }}
    >
      <FilterPanes
        sections={categories.map((category) => ({
          title: category.title,
          isSet: isSet(working, category.key),
          isHidden: hidden.includes(category.key),
        }))}
        active={active}
        onSelect={(index) => {
          setSearch('');
          setActive(index);
        }}
        onReset={() => {
          props.onResetBttnPress();
          onRequestClose();
        }}
        onApply={() => {
          props.onApplyBttnPress(working);
          onRequestClose();
        }}
      >
        <FilterOptionList
          isRuled
          options={choices.filter(({ title }) => holdsName(title, search))}
          search={{ text: search, onChange: setSearch, placeholder }}
          isTicked={({ title, id }) => title === working[key].title && id === working[key].id}
          notesOf={({ subTitle }) => (subTitle ? [...pickedPeriod(working), subTitle] : [])}
          onChoose={choose}
        />
      </FilterPanes>
    </DynamicCrossModal>
  );
}

function pickedPeriod({ dateFilter, startDate, endDate }: LogsFilters): string[] {
  const days = [startDate, endDate];
  if (dateFilter.value !== RANGE || days.some(({ timestamp }) => timestamp === 0)) return [];
  return [days.map(({ dateString }) => stdFormatDate(dateString)).join(' - ')];
}
