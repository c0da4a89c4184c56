import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { ChoiceBox } from '@/components/form/ChoiceBox';
import { persistentStore, readJson } from '@/core/storage';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';
import { getDoctorName } from '@/screens/dashboard/doctorFacts';
import { SET_SINGLE_SELECTED_DOCTOR } from '@/screens/dashboard/slice';
import { DoctorFace } from './chooser/DoctorFace';
import { DoctorSheet } from './chooser/DoctorSheet';
import { restoredPick, STORED_PICK, type StoredPick } from './chooser/doctorPick';

/** For staff and administrators: whose schedule and settings are meant. */
export function SelectDoctorDropdown() {
  const doctor = useAppSelector((state) => state.ClinicModuleReducer.selectedSingleDoctor);
  const doctors = useAppSelector((state) => state.ClinicModuleReducer.selectedDoctors);
  const [isOpen, setIsOpen] = useState(false);
  useOnChange([], () => void restore());

  const name = getDoctorName(doctor);
  const pick = (item: ClinicDoctor) => {
    keep({ item, index: doctors.indexOf(item) });
    choose(item);
    setIsOpen(false);
  };

  return (
    <View style={styles.column}>
      <ChoiceBox
        text={name || 'Select Doctor'}
        accessibilityLabel={name ? `Select Doctor: ${name}` : 'Select Doctor'}
        isOpen={isOpen}
        style={styles.field}
        onPress={() => setIsOpen(true)}
      />
      {name !== '' && (
        <Card style={styles.card}>
          <DoctorFace
            doctor={doctor}
            line={doctor.specialization || doctor.doctor_specialization}
          />
        </Card>
      )}
      {isOpen && <DoctorSheet doctors={doctors} onPick={pick} onClose={() => setIsOpen(false)} />}
    </View>
  );
}

const choose = (payload: ClinicDoctor) =>
  AppStore.dispatch({ type: SET_SINGLE_SELECTED_DOCTOR, payload });

/** A pick that can't be stored is only not brought back. */
const keep = (pick: StoredPick) =>
  void persistentStore.setItem(STORED_PICK, JSON.stringify(pick)).catch(() => {});

async function restore(): Promise<void> {
  const stored = await readJson<StoredPick>(STORED_PICK);
  const doctor = restoredPick(stored, AppStore.getState().ClinicModuleReducer.selectedDoctors);
  if (doctor) choose(doctor);
  else keep({});
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  field: { height: 56, marginVertical: 0, paddingLeft: 14, borderColor: palette.warmGrey12 },
  card: { paddingBottom: 12 },
});
