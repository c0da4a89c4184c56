import { type Ref, useCallback, useImperativeHandle, useMemo, useState } from 'react';
import { NextPage, NoRows } from '@/components/lists/PagedList';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import type { AppNavigation } from '@/core/navigation/navigate';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';
import { useAppSelector } from '@/core/store/hooks';
import { usePageRows } from '../pageRows';
import { AccountRow, type AccountsInRow, inRows, keyOfRow } from './AccountRow';
import { AccountSheets } from './AccountSheets';
import { useAccountTools } from './accountTools';
import { isSpecialized, sortIdOf } from './filters';
import { uploadAllFilters, useRestoredFilters } from './keptFilters';
import { MultiDocAccFilter } from './MultiDocAccFilter';
import { AccountsHeader } from './parts/AccountsHeader';
import { NoAccounts } from './parts/NoAccounts';
import { useDayAccounts } from './useDayAccounts';

export interface DoctorAccountsHandle {
  /** Loads the first page again with the filters as they are. */
  _refreshList: () => void;
}

export interface DoctorAccountsProps {
  navigation: AppNavigation;
  /** The head with its filters is shown. */
  dropdownOpen: boolean;
  doctorProfileInfo: DoctorProfileInfo;
  fetchAllDoctorsAgain: () => void;
  ref?: Ref<DoctorAccountsHandle>;
}

/** The home's second tab for those who act in a clinic: its doctors and resources on the chosen day. */
export function MultiDoctorAccounts({
  ref,
  navigation,
  dropdownOpen,
  doctorProfileInfo,
  fetchAllDoctorsAgain,
}: DoctorAccountsProps) {
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const [isFiltering, setIsFiltering] = useState(false);
  useRestoredFilters();
  const pages = useDayAccounts(isTablet);
  const { rows, total, reload } = pages;
  const { tools, sheet, closeSheet } = useAccountTools(navigation, pages.change, true);
  useImperativeHandle(ref, () => ({ _refreshList: () => void reload() }), [reload]);

  const sortId = sortIdOf(clinic.sortOptionFilter);
  const specialization = clinic.selectedDoctorsSpecializationFilter;

  const render = useCallback(
    (accounts: AccountsInRow) => (
      <AccountRow key={keyOfRow(accounts)} accounts={accounts} isTablet={isTablet} tools={tools} />
    ),
    [isTablet, tools],
  );
  const items = useMemo(() => inRows(rows, isTablet), [rows, isTablet]);
  const isEmpty = items.length === 0;
  const pageRows = useMemo(
    () => ({
      items,
      keyOf: keyOfRow,
      render,
      footer: isEmpty ? null : <NextPage pages={pages} noun="accounts" />,
      onEndNear: pages.more,
    }),
    [items, render, isEmpty, pages],
  );
  usePageRows(pageRows);

  return (
    <>
      {dropdownOpen && (
        <AccountsHeader
          total={total}
          isFiltered={sortId !== 1 || isSpecialized(specialization)}
          onFilter={() => setIsFiltering(true)}
          onRoomStatus={(status) => {
            if (status === clinic.filterRoomStatus) void pages.restart();
            uploadAllFilters(sortId, status, specialization);
          }}
        />
      )}
      {isEmpty && <NoRows pages={pages} noun="accounts" empty={<NoAccounts />} />}
      <DynamicCrossModal
        hideNotch
        isModalwithCloseButton={isFiltering}
        onClose={setIsFiltering}
        onRequestClose={() => setIsFiltering(false)}
      >
        <MultiDocAccFilter
          close={() => setIsFiltering(false)}
          selectedSortingFilter={sortId}
          applyBttnPressed={(id, chosen) => uploadAllFilters(id, clinic.filterRoomStatus, chosen)}
          resetAllPressed={() => uploadAllFilters(1, clinic.filterRoomStatus, [''])}
        />
      </DynamicCrossModal>
      <AccountSheets
        sheet={sheet}
        onClose={closeSheet}
        tools={tools}
        doctorProfileInfo={doctorProfileInfo}
        fetchAllDoctorsAgain={fetchAllDoctorsAgain}
        reload={reload}
      />
    </>
  );
}
