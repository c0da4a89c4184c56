import { useState } from 'react';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { useWindowSize } from '@/components/useWindowSize';
import { emptyFunction } from '@/core/notices/snackbar';
import { holdsName } from '@/core/text';
import { type FilterOption, NO_FILTERS } from './logRules';

export interface FilterGroup {
  title: string;
  /** With it the group's options can be searched. */
  placeHolder?: string;
  isHide?: boolean;
}

interface Props {
  mainFilter?: readonly FilterGroup[];
  /** The options of each group; the first is "All". */
  subFilter: readonly (readonly FilterOption[])[];
  selectedFilters?: readonly number[];
  onClose?: (isShown?: false) => void;
  onPressApply?: (choices: readonly number[]) => void;
  onPressResetAll?: () => void;
}

const ROW_HEIGHT = 57;

/** One choice in each of several groups; shown while it is rendered. Only "Apply" hands them over. */
export function FilterModal({
  mainFilter = [],
  subFilter,
  selectedFilters = NO_FILTERS,
  onClose = emptyFunction,
  onPressApply = emptyFunction,
  onPressResetAll = emptyFunction,
}: Props) {
  const { screenHeight } = useWindowSize();
  const [active, setActive] = useState(mainFilter[0]?.isHide ? 1 : 0);
  const [search, setSearch] = useState('');
  const [choices, setChoices] = useState(selectedFilters);
  const options = (subFilter[active] ?? [])
    .map(({ title }, index) => ({ title: title ?? '', index }))
    .filter(({ title }) => holdsName(title, search));

  return (
    <DynamicCrossModal hideNotch onClose={onClose} onRequestClose={() => onClose(false)}>
      <FilterPanes
        sections={mainFilter.map(({ title, isHide }, index) => ({
          title,
          isHidden: isHide,
          isSet: choices[index] > 0,
        }))}
        active={active}
        height={screenHeight - 250}
        sectionsWidth={140}
        sectionHeight={ROW_HEIGHT}
        onSelect={(index) => {
          if (index !== active) setSearch('');
          setActive(index);
        }}
        onReset={() => {
          onClose();
          onPressResetAll();
        }}
        onApply={() => {
          onClose();
          onPressApply(choices);
        }}
      >
        <FilterOptionList
          options={options}
          rowHeight={ROW_HEIGHT}
          search={{
            text: search,
            onChange: setSearch,
            placeholder: mainFilter[active]?.placeHolder,
          }}
          isTicked={({ index }) => index === choices[active]}
          onChoose={({ index }) =>
            setChoices(choices.map((chosen, group) => (group === active ? index : chosen)))
          }
        />
      </FilterPanes>
    </DynamicCrossModal>
  );
}
