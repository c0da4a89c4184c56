import type { ReactElement } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { SelectDoctorArt } from '@/assets/art/SelectDoctorArt';
import { EmptyView } from '@/components/lists/EmptyView';
import { ModalPage } from '@/components/modals/ModalPage';
import { ALL_CLINICS } from './clinicFilter';
import { PlaceRow } from './parts/PlaceRow';
import type { PatientClinicEntry } from './records';

interface Props {
  /** Without "All". */
  allClinics: PatientClinicEntry[];
  /** Stands in place of the list until that is there. */
  unloaded?: ReactElement;
  selectedHospitalChanged: (clinic: PatientClinicEntry) => void;
  goBack: () => void;
}

/** The clinics and practices that a patient has been to. */
export function PatientAllHospitalModal({
  allClinics,
  unloaded,
  selectedHospitalChanged,
  goBack,
}: Props) {
  const rows = allClinics.length > 0 ? [ALL_CLINICS, ...allClinics] : [];
  return (
    <ModalPage title="Select Clinic" goBack={goBack}>
      <FlatList
        data={rows}
        keyExtractor={({ clinic_id }, index) => `${clinic_id} ${index}`}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.list}
        ListEmptyComponent={
          unloaded ?? (
            <EmptyView
              picture={<SelectDoctorArt width={250} height={120} />}
              title="No Data Found"
              style={styles.empty}
            />
          )
        }
        renderItem={({ item, index }) => (
          <PlaceRow
            name={!item.clinic_id && index > 0 ? `Dr. ${item.name}` : item.name}
            place={item.clinic_locality || item.clinic_address}
            hasLine={index < rows.length - 1}
            onPress={() => selectedHospitalChanged(item)}
          />
        )}
      />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 150 },
  empty: { marginTop: 80 },
});
