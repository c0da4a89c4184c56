/*
 * Collects the patient's vitals, complaints, history and diagnosis, with an offer to prefill them.
 * The fields write to the store, and verifyAndProceed reads them back from there, saves them and
 * opens the drugs step. The outer component holds the autosave, the inner one whatever belongs to
 * a single appointment.
 */
import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Text } from '@/components/Text';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { useFreshVitals } from '@/screens/prescription/useFreshVitals';
import { isMistyped } from '@/screens/prescription/vitals';
import { SET_AUTOSAVE, SET_PATIENT_DETAILS } from '../slice';
import { hasText } from '../state';
import { olderState, saveInBackground, useOlder } from './editor';
import { Field } from './parts/Field';
import { PointList } from './parts/PointList';
import { StepFrame } from './parts/StepFrame';
import { VitalsTable } from './parts/VitalsTable';
import { PrefillCard, PrefillQuestion } from './prefill/PrefillCard';
import { usePrefill } from './prefill/usePrefill';
import { isTyping, useAutosave } from './useAutosave';

type Props = ScreenProps<'PrescriptionPatientDetails'>;

/** Step 1 of the older editor. Opened again for another appointment, it keeps nothing. */
export function PrescriptionPatientDetails(props: Props) {
  // Called outside Step, so the new key below doesn't tear this hook down; it is handed the new
  // params instead.
  useAutosave(props.route.params);
  // When the key changes, React drops the old Step with its state and refs and mounts a new one.
  return <Step key={props.route.params.appointmentId} {...props} />;
}

function Step({ navigation, route }: Props) {
  const prefill = usePrefill(route.params);
  const weight = useRef<FloatingTitleTextInputField>(null);
  useFreshVitals(route.params.appointmentId, isTyping);

  function verifyAndProceed() {
    Keyboard.dismiss();
    const hasComplaint = hasText(olderState().patient_info.cheifComplaints);
    // Stored ahead of the return, so that a missing complaint also turns an earlier true into
    // false.
    put(SET_AUTOSAVE, hasComplaint);
    if (!hasComplaint) {
      showSnackBar('Atleast one complaint is required', palette.lightRed);
      return;
    }
    // Comes before the check of the weight: a mistyped weight keeps the user on this page, but the
    // save has been started by then.
    saveInBackground();
    if (isMistyped(olderState().vitals.weight)) {
      showSnackBar('Please check the highlighted fields', palette.red2);
      weight.current?.focus();
      return;
    }
    const { templates } = prefill;
    // The next step doesn't wait for the templates; if they are still loading or have failed, it
    // gets an empty list.
    const savedRXTemplates = templates.face === 'ready' ? templates.data : [];
    openRoute(navigation, 'PrescriptionDrug', { savedRXTemplates });
  }

  return (
    <StepFrame
      navigation={navigation}
      title="Patient Details"
      step={1}
      top={<PrefillCard prefill={prefill} />}
      overlay={<PrefillQuestion prefill={prefill} />}
    >
      <Text variant="header" accessibilityRole="header">
        Details
      </Text>
      <VitalsTable weightRef={weight} />
      <PointList list="cheifComplaints" />
      <History />
      <PointList list="diagnosis" />
      <Button title="Save & Continue" style={styles.button} onPress={verifyAndProceed} />
    </StepFrame>
  );
}

function History() {
  // Selected here and not in Step, so typing the history doesn't need Step to subscribe to it. The
  // handler spreads the patient_info of the moment, which keeps the complaints and the diagnosis
  // beside it.
  const text = useOlder((state) => state.patient_info.history);
  return (
    <View style={styles.section}>
      <Text variant="secondary" accessibilityRole="header">
        History
      </Text>
      <Field
        multiline
        title="Relevant Points from History"
        value={text}
        onChangeText={(history) =>
          put(SET_PATIENT_DETAILS, { ...olderState().patient_info, history })
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 12 },
  button: { marginTop: 8 },
});
