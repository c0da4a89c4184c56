import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { type FileObj, getFileObj, type PickedFile } from '@/components/documents/fileRecord';
import { pickFile } from '@/components/documents/pickFile';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useOnChange } from '@/core/useOnChange';
import { useOneAtATime } from '@/core/useOneAtATime';
import { addToBooking, bookAppointmentObject } from './journey';
import { AttachedFile, ChooseFile } from './parts/Attachments';
import { Field } from './parts/Field';
import { Heading, Page, Panel } from './parts/Page';
import { isAtClinic } from './patient/patientForm';
import { uploadReport } from './patient/uploadReport';
import { useSlotCheck } from './useSlotCheck';

interface Report {
  file: FileObj;
  key: string;
}

function keptReports(): Report[] {
  const { prev_prescription = [], prescriptionsObj = [] } = bookAppointmentObject;
  return prescriptionsObj.map((file, index) => ({ file, key: prev_prescription[index].value }));
}

/** The backend expects these answers too; the application doesn't ask for them. */
const unasked = {
  medication: '',
  is_taking_medicine: false,
  drug_allergy: '',
  any_drug_allergy: false,
  habits: '',
  any_habit: false,
} as const;

/** The second step: why the patient comes, with earlier reports. */
export function MedicalHistory({ navigation, route }: ScreenProps<'MedicalHistoryScreen'>) {
  const { purposeOfConsult, ...params } = route.params;
  const [purpose, setPurpose] = useState(
    bookAppointmentObject.purpose_of_appointment ?? purposeOfConsult ?? '',
  );
  const [isMissing, setIsMissing] = useState(false);
  const [reports, setReports] = useState(keptReports);
  const slotCheck = useSlotCheck(navigation, params.isFromLink);
  const { screenWidth: width, screenHeight: height } = useWindowSize();
  const isRequired =
    Boolean(params.isFromLink) || !isAtClinic(bookAppointmentObject.consultation_type);

  // Kept at once, so that it is still there for a patient who goes back and comes again.
  useOnChange([purpose, reports], () =>
    addToBooking({
      ...unasked,
      purpose_of_appointment: purpose,
      prev_prescription: reports.map(({ file, key }) => ({ name: file.name, value: key })),
      prescriptionsObj: reports.map(({ file }) => file),
    }),
  );

  async function attach(picked: PickedFile) {
    const file = getFileObj(picked);
    const key = await uploadReport(file);
    if (key) setReports((now) => [...now, { file, key }]);
  }

  const once = useOneAtATime();
  const goOn = () =>
    once(async () => {
      if (isRequired && purpose.trim() === '') return setIsMissing(true);
      if (!(await slotCheck.mayGoOn())) return;
      const { appointment_start_time, appointment_date, dob } = bookAppointmentObject;
      openRoute(navigation, 'ConfirmBookingScreen', {
        ...params,
        startTime: appointment_start_time ?? params.startTime,
        selectedDay: appointment_date ?? params.selectedDay,
        selectedSlot: slotCheck.takenSlot ?? params.selectedSlot,
        dateOf: dob,
      });
    });

  return (
    <Page title="Medical History" step={2} goBack={navigation.goBack} overlays={slotCheck.dialogs}>
      <Panel>
        <Heading text="Purpose of Consultation" />
        <Field
          title="Describe symptoms, concerns and help"
          isRequired={isRequired}
          value={purpose}
          error={isMissing ? 'Please enter the purpose' : undefined}
          input={{ multiline: true, maxLength: 500 }}
          textStyle={styles.purpose}
          onChange={(text) => {
            setPurpose(text);
            setIsMissing(false);
          }}
        />
        <Text>Upload any previous medical transcripts , test results, diagnostic reports.</Text>
        <ChooseFile pick={(source) => pickFile(source, { width, height })} onPicked={attach} />
        {reports.map(({ file, key }) => (
          <AttachedFile
            key={key}
            name={file.name}
            onDelete={() => setReports(reports.filter((report) => report.key !== key))}
          />
        ))}
        <Button title="Save & Continue" style={styles.button} onPress={goOn} />
      </Panel>
    </Page>
  );
}

const styles = StyleSheet.create({ purpose: { minHeight: 120 }, button: { marginTop: 8 } });
