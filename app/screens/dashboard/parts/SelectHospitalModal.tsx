import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { ModalPage } from '@/components/modals/ModalPage';
import { useAppSelector } from '@/core/store/hooks';
import { chooseClinic } from '../chooseClinic';
import { ClinicEntry } from './ClinicEntry';
import { EditClinicDetailsDialog } from './EditClinicDetailsDialog';

export interface SelectHospitalModalProps {
  goBack: () => void;
}

/** "Select Clinic": where a doctor or staff member of several clinics switches between them. */
export function SelectHospitalModal({ goBack }: SelectHospitalModalProps) {
  const { allHospitals, isStaff, staff_doctor_association, personal_clinic_details } =
    useAppSelector((state) => state.ClinicModuleReducer);
  const { clinic_id: selectedId } = useAppSelector(
    (state) => state.ClinicModuleReducer.selectedClinic,
  );
  const [isExplained, setIsExplained] = useState(false);
  const [ownPractice, ...clinics] = allHospitals;

  return (
    <ModalPage title="Select Clinic" goBack={goBack}>
      <ScrollView contentContainerStyle={styles.list}>
        {ownPractice && (!isStaff || !staff_doctor_association) && (
          <ClinicEntry
            label="NVR VIRTUAL CLINIC"
            name={personal_clinic_details.doctor_clinic_name}
            place={personal_clinic_details.doctor_clinic_address}
            isSelected={selectedId === ownPractice.clinic_id}
            onInfoPress={isStaff ? undefined : () => setIsExplained(true)}
            onPress={() => chooseClinic(ownPractice, goBack)}
          />
        )}
        {clinics.map((clinic, index) => (
          <ClinicEntry
            key={clinic.clinic_id}
            label={index === 0 ? 'OTHER CLINICS' : undefined}
            name={clinic.clinic_name}
            place={clinic.clinic_locality}
            isSelected={selectedId === clinic.clinic_id}
            isLast={index === clinics.length - 1}
            isCapitalised
            onPress={() => chooseClinic(clinic, goBack)}
          />
        ))}
      </ScrollView>
      {isExplained && <EditClinicDetailsDialog close={() => setIsExplained(false)} />}
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 150 },
});
