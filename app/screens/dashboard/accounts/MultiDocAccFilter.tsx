import { useState } from 'react';
import { FilterOptionList } from '@/components/filters/FilterOptionList';
import { FilterPanes } from '@/components/filters/FilterPanes';
import { useWindowSize } from '@/components/useWindowSize';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { camalize } from '@/core/text';
import { SELECTED_DOCTORS_SPECIALIZATION_FILTER } from '../slice';
import { isSpecialized, setSelectedFilter, sortingFiltersDoctorAccounts } from './filters';

interface Props {
  close: () => void;
  selectedSortingFilter: number;
  applyBttnPressed: (sortId: number, specialization: string[]) => void;
  resetAllPressed: () => void;
}

interface Option {
  name: string;
  id: string | number;
}

/** Which accounts are listed, and in which order. Nothing changes before "Apply". */
export function MultiDocAccFilter(props: Props) {
  const { close, selectedSortingFilter, applyBttnPressed, resetAllPressed } = props;
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { isTablet } = useWindowSize();
  const dispatch = useDispatch();
  const [chosen, setChosen] = useState(clinic.selectedDoctorsSpecializationFilter.map(String));
  const [sortId, setSortId] = useState(selectedSortingFilter);
  const [active, setActive] = useState(0);

  const sections = [
    {
      title: 'Specilisation',
      options: clinic.selectedDoctorsSpecialization as Option[],
      isSet: isSpecialized(chosen),
      isTicked: ({ id }: Option) => chosen.includes(String(id)),
      choose: ({ id }: Option) => setChosen(setSelectedFilter(chosen, String(id))),
    },
    {
      title: 'Sort By',
      options: sortingFiltersDoctorAccounts as Option[],
      isSet: sortId !== 1,
      isTicked: ({ id }: Option) => id === sortId,
      choose: ({ id }: Option) => setSortId(Number(id)),
    },
  ];
  const { options, isTicked, choose } = sections[active];

  const apply = () => {
    const specialization = chosen.length ? chosen : [''];
    close();
    dispatch({ type: SELECTED_DOCTORS_SPECIALIZATION_FILTER, payload: specialization });
    applyBttnPressed(sortId, specialization);
  };
  const reset = () => {
    close();
    dispatch({ type: SELECTED_DOCTORS_SPECIALIZATION_FILTER, payload: [''] });
    resetAllPressed();
  };

  return (
    <FilterPanes
      sections={sections}
      active={active}
      onSelect={setActive}
      onReset={reset}
      onApply={apply}
      height={300}
      sectionsWidth={isTablet ? '26%' : '43%'}
    >
      <FilterOptionList
        options={options.map((option) => ({ ...option, title: camalize(option.name) }))}
        isMultiple={active === 0}
        isTicked={isTicked}
        onChoose={choose}
        isRuled
        rowHeight={48}
      />
    </FilterPanes>
  );
}
