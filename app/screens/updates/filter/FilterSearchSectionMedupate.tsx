import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useDispatch } from '@/core/store/hooks';
import { HeaderButton } from '../parts/HeaderButton';
import type { JournalTypeOption } from '../records';
import { SET_MED_IS_LOADING, SET_MED_SELECTED_SPECIALIZATION } from '../slice';
import { ownSpeciality } from '../speciality';
import { useMedTheme } from '../theme/useMedTheme';
import { sectionsOf, useUpdates } from '../useUpdates';
import { FilterMedupdates } from './FilterMedupdates';
import { ALL_TYPES, isFiltered, type Selection } from './filterRules';

export interface FilterSearchProps {
  navigation?: AppNavigation;
  showJournalTypeFilter?: boolean;
  /** The host keeps the journal type; the speciality is the store's. */
  selectedJournalType?: JournalTypeOption;
  setSelectedJournalType?: (journalType: JournalTypeOption) => void;
  /** Opens the host's theme sheet. */
  themeModal?: () => void;
}

/** The header's three buttons: filter, search, theme. */
export function FilterSearchSectionMedupate(props: FilterSearchProps) {
  const { navigation, selectedJournalType } = props;
  const dispatch = useDispatch();
  const { headerFilterButton } = useMedTheme();
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const own = ownSpeciality(useUpdates((state) => state.specialityForUser));
  const applied: Selection = {
    speciality: useUpdates((state) => state.selectedSpecilization),
    journalType: selectedJournalType ?? ALL_TYPES,
  };

  const apply = ({ speciality, journalType }: Selection) => {
    dispatch({ type: SET_MED_IS_LOADING, payload: true });
    dispatch({ type: SET_MED_SELECTED_SPECIALIZATION, payload: speciality });
    props.setSelectedJournalType?.(journalType);
    // The home follows, whichever screen the filter was opened from.
    dispatch(sectionsOf(speciality));
    close();
  };

  return (
    <View style={styles.row}>
      <HeaderButton
        label="Filter"
        icon="filter-variant"
        hasDot={isFiltered(applied, own)}
        onPress={() => setIsOpen(true)}
      />
      <HeaderButton
        label="Search"
        icon="magnify"
        onPress={() =>
          navigation && openRoute(navigation, 'MedUpdatesSearch', { selectedJournalType })
        }
      />
      <HeaderButton label="Settings" icon="dots-vertical" onPress={props.themeModal} />
      {isOpen && (
        <DynamicCrossModal
          hideNotch
          onClose={close}
          onRequestClose={close}
          subContainerStyle={{ backgroundColor: headerFilterButton }}
        >
          <FilterMedupdates
            showJournalType={props.showJournalTypeFilter}
            applied={applied}
            own={own}
            onApply={apply}
          />
        </DynamicCrossModal>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
});
