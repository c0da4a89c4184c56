import { useEffect, useRef } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { scrollToFocusedInput } from '@/components/scrollToFocusedInput';
import type { AppointmentRecord } from '@/services/parsers';
import type { KnownAppointment } from '../knownAppointment';
import { BusyContent } from './BusyContent';
import { PatientFields } from './PatientFields';
import type { AppointmentDetails } from './records';
import { SectionTitle } from './SectionTitle';
import { usePatientForm } from './usePatientForm';

/** Where the UHID stands in the form. */
const UHID_TOP = 400;

interface Props {
  details: AppointmentDetails;
  record: AppointmentRecord;
  appointment: KnownAppointment;
  isEditUHIDPress: boolean;
  isBusy: boolean;
  say: (message: string) => void;
  onSaved: (details: AppointmentDetails, message: string) => void;
  onCancel: () => void;
}

/** Corrects what is on record of the patient and of the appointment. */
export function PatientEditor(props: Props) {
  const { details, record, appointment, isEditUHIDPress, isBusy, say, onCancel } = props;
  const { form, change, changePincode, save } = usePatientForm(props);
  const scroll = useRef<ScrollView>(null);
  const scrolledBy = useRef(0);
  const isUntouched = useRef(isEditUHIDPress);

  useEffect(() => {
    const subscription = Keyboard.addListener('keyboardDidShow', () =>
      // Once the sheet stands above the keyboard.
      setTimeout(() => scrollToFocusedInput(scroll.current, scrolledBy.current), 100),
    );
    return () => subscription.remove();
  }, []);

  return (
    <>
      <ScrollView
        ref={scroll}
        style={styles.scroll}
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => {
          scrolledBy.current = nativeEvent.contentOffset.y;
        }}
        onLayout={() => {
          if (isUntouched.current) scroll.current?.scrollTo({ y: UHID_TOP, animated: true });
        }}
      >
        <SectionTitle />
        <BusyContent isBusy={isBusy}>
          <PatientFields
            form={form}
            record={record}
            details={details}
            appointment={appointment}
            isEditUHIDPress={isEditUHIDPress}
            onChange={change}
            onPincode={changePincode}
            say={say}
          />
        </BusyContent>
      </ScrollView>
      {!isBusy && (
        <View style={styles.buttons}>
          <Button variant="secondary" title="Cancel" style={styles.button} onPress={onCancel} />
          <Button
            title="Save"
            style={styles.button}
            onPress={() => {
              isUntouched.current = false;
              void save();
            }}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  /** Leaves the border of a field in use its room. */
  scroll: { flex: 1, marginHorizontal: -2 },
  content: { paddingHorizontal: 2 },
  buttons: { flexDirection: 'row', gap: 8, paddingTop: 12, paddingBottom: 20 },
  button: { flex: 1, height: 44 },
});
