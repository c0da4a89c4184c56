import { useState } from 'react';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { useWindowSize } from '@/components/useWindowSize';
import { isSet, type ListOption, listCategories, type MyPatientsFilters } from './listFilters';

interface Props {
  filters: MyPatientsFilters;
  close: () => void;
  applyBttnPressed: (filters: MyPatientsFilters) => void;
  resetAllPressed: () => void;
  /** The tall sheet. */
  isAll?: boolean;
}

/** Which patients are listed, and in which order. Nothing changes before "Apply". */
export function MyPatientsFilter(props: Props) {
  const { filters, close, applyBttnPressed, resetAllPressed, isAll = false } = props;
  const { screenHeight, isTablet } = useWindowSize();
  const [working, setWorking] = useState(filters);
  const [active, setActive] = useState(0);
  const { title: category, options } = listCategories[active];
  return (
    <FilterPanes
      sections={listCategories.map(({ title }) => ({ title, isSet: isSet(working, title) }))}
      active={active}
      onSelect={setActive}
      onReset={() => {
        close();
        resetAllPressed();
      }}
      onApply={() => {
        close();
        applyBttnPressed(working);
      }}
      height={screenHeight * (isAll ? 0.85 : 0.6) - 100}
      sectionsWidth={isTablet ? '26%' : '43%'}
    >
      <FilterOptionList<ListOption>
        isRuled
        rowHeight={50}
        options={options}
        isTicked={({ value }) => value === working[category].value}
        onChoose={(option) => setWorking({ ...working, [category]: option })}
      />
    </FilterPanes>
  );
}
