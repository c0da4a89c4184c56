import type { FlashListRef } from '@shopify/flash-list';
import { useCallback, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { NoPatientsArt } from '@/assets/art/NoPatientsArt';
import { SearchHeader } from '@/components/form/SearchBarWithBackBttn';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { EmptyView } from '@/components/lists/EmptyView';
import { PagedList } from '@/components/lists/PagedList';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Screen } from '@/components/Screen';
import { useBackButton } from '@/components/useBackButton';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useSettled } from '@/core/requests/useSettled';
import { useActing } from '@/core/session/currentActing';
import { staffAccessPermissions } from '@/core/session/permissions';
import { UserData } from '@/core/session/userData';
import { useAppSelector, useBusEvent } from '@/core/store/hooks';
import { useOnLaterChange } from '@/core/useOnChange';
import { Pressable } from '@/platform/pressable';
import type { MyPatientRecord } from '@/services/parsers';
import { KMyPatients } from '../events';
import { cardName } from './cardTexts';
import { downloadMyPatientsList } from './downloadReport';
import { ListTools } from './ListTools';
import { defaultMyPatientsFilterType, isSet, listCategories } from './listFilters';
import { MyPatientsFilter } from './MyPatientsFilter';
import { PatientCard } from './PatientCard';
import { usePatients } from './usePatients';

const TYPING_MS = 1000;

/** The register of the practice's patients. */
export function MyPatients({ navigation }: ScreenProps<'MyPatientsScreen'>) {
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { isSingleClinic, selectedDoctors } = clinic;
  const { isStaff } = useActing();
  const { isTablet } = useWindowSize();
  const [filters, setFilters] = useState(defaultMyPatientsFilterType);
  const [isFiltering, setIsFiltering] = useState(false);
  const [isSearching, setIsSearching] = useState(false);
  const [text, setText] = useState('');
  const pages = usePatients(clinic, filters, useSettled(text, text ? TYPING_MS : 0));
  const list = useRef<FlashListRef<MyPatientRecord>>(null);

  const toTop = () => list.current?.scrollToOffset({ offset: 0, animated: false });
  const resetFilters = () => setFilters(defaultMyPatientsFilterType);
  const closeFilters = () => setIsFiltering(false);
  const clearSearch = () => {
    Keyboard.dismiss();
    setText('');
  };
  const endSearch = () => {
    clearSearch();
    setIsSearching(false);
  };
  useOnLaterChange([selectedDoctors.map(({ doctor_id }) => doctor_id).join()], resetFilters);
  useBusEvent(KMyPatients, () => void pages.restart());
  useBackButton(() => {
    const isTaken = isSearching && navigation.isFocused();
    if (isTaken) endSearch();
    return isTaken;
  });

  const { restart } = pages;
  const renderItem = useCallback(
    ({ item }: { item: MyPatientRecord }) => (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={cardName(item)}
        disabled={!staffAccessPermissions.view_details_of_patients_allow}
        style={({ pressed }) => [styles.cell, pressed && styles.pressed]}
        onPress={() =>
          openRoute(navigation, 'MyPatientsDetailScreen', {
            patient: item,
            doctorId: item.doctor_id || (UserData.user_id ?? ''),
            doctorName: item.doctor_name,
            reloadList: () => void restart(),
          })
        }
      >
        <PatientCard patient={item} />
      </Pressable>
    ),
    [navigation, restart],
  );

  const sides = { paddingHorizontal: isTablet ? 16 : 8 };
  const tools = isSearching ? null : (
    <ListTools
      caption={isSingleClinic && !isStaff ? '' : 'Patient List'}
      isFiltered={listCategories.some(({ title }) => isSet(filters, title))}
      onSearch={() => {
        toTop();
        setIsSearching(true);
      }}
      onFilter={() => setIsFiltering(true)}
      onDownload={() => {
        toTop();
        void downloadMyPatientsList(filters);
      }}
    />
  );

  return (
    <Screen showMenu currrentScene="MyPatientsScreen" onNavigate={navigation}>
      <NavigationHeaderMyClinic isStaff={isStaff} navigation={navigation} />
      {isSearching ? (
        <SearchHeader
          autoFocus
          placeholder="Search by patient name or mobile number."
          searchText={text}
          onChangeSearchText={setText}
          onClear={clearSearch}
          onPressBack={endSearch}
        />
      ) : (
        <UniversalNavigationHeader
          title="My Patients"
          hideBack
          isStaff={isStaff}
          hideDoctor={!isSingleClinic}
        />
      )}
      {isSingleClinic && <View style={sides}>{tools}</View>}
      <PagedList
        ref={list}
        pages={pages}
        noun="patients"
        numColumns={isTablet ? 3 : 1}
        renderItem={renderItem}
        onEndReachedThreshold={0.8}
        maintainVisibleContentPosition={{ disabled: true }}
        ListHeaderComponent={isSingleClinic ? null : tools}
        contentContainerStyle={{ ...sides, paddingTop: isSearching ? 16 : 0, paddingBottom: 100 }}
        empty={
          <EmptyView
            picture={<NoPatientsArt width={250} height={120} />}
            title="No Patients Found"
            text="There are no patients available"
            style={styles.empty}
          />
        }
      />
      {isFiltering && (
        <DynamicCrossModal hideNotch onClose={closeFilters} onRequestClose={closeFilters}>
          <MyPatientsFilter
            filters={filters}
            close={closeFilters}
            applyBttnPressed={setFilters}
            resetAllPressed={resetFilters}
          />
        </DynamicCrossModal>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1, paddingHorizontal: 8, paddingBottom: 15 },
  pressed: { opacity: 0.8 },
  empty: { marginTop: 60 },
});
