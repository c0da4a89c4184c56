/*
 * Shows the summary of the prescription and turns a press into a PDF. Both buttons run submit with
 * their own form, 'preview' or 'share'. submit checks the consent and the template's name and then
 * calls showPdf; from there `shown`, out of useSharing, decides whether the viewer or the dialog
 * stands over the page.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Checkbox } from '@/components/form/Checkbox';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { PrescriptionSharedDialog } from '@/components/modals/PrescriptionSharedDialog';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { useIsSessionEndAsked } from '@/screens/consultation/SessionEndSheet';
import { PDFViewer } from '@/screens/prescription-output/PDFViewer';
import { EditorPage } from './parts/EditorPage';
import { leaveEditor, openEducation } from './summary/exits';
import { FreeTexts } from './summary/FreeTexts';
import { templateNameError } from './summary/rules';
import { StepCards } from './summary/StepCards';
import { TemplateChoice } from './summary/TemplateChoice';
import { type PdfForm, useSharing } from './summary/useSharing';

/** Where the older editor ends: the summary, and from it the PDF and the share. */
export function Prescription({ navigation, route }: ScreenProps<'Prescription'>) {
  const [acceptedTerms, setAcceptedTerms] = useState(true);
  // Undefined stands for no name at all and passes submit unchecked; a string, even an empty one,
  // goes to templateNameError.
  const [templateName, setTemplateName] = useState<string>();
  const [tempErrMsg, setTempErrMsg] = useState('');
  const { pdf, shown, close, showPdf, share } = useSharing(templateName);
  const isSessionEndAsked = useIsSessionEndAsked();

  function submit(form: PdfForm) {
    Keyboard.dismiss();
    // The consent comes first: without it the name isn't checked, and an error already shown
    // stays.
    if (!acceptedTerms) {
      showSnackBar('Please accept terms and conditions', palette.lightRed);
      return;
    }
    const saved = route.params?.savedRXTemplates;
    const error = templateName === undefined ? '' : templateNameError(templateName, saved);
    // Also set when it is empty, which clears the message of an earlier try. The next line tests
    // the local `error`, because tempErrMsg keeps its old value until the next render.
    setTempErrMsg(error);
    if (!error) void showPdf(form);
  }

  // The viewer gives way while the end of the session is being asked about. Neither `shown` nor
  // `pdf` is changed for that here, so it comes back once the question is gone, if they still
  // hold.
  const overlay = (
    <>
      {shown === 'viewer' && pdf && !isSessionEndAsked && (
        <SystemModal accessibilityLabel="Prescription" onRequestClose={close}>
          <PDFViewer
            isTeleconsult
            pdfUrl={pdf.url}
            isShare={pdf.form === 'share'}
            showShareHeader={pdf.form === 'preview'}
            close={close}
            editBttnPressed={close}
            shareBttnPressed={share}
          />
        </SystemModal>
      )}
      {shown === 'shared' && (
        <PrescriptionSharedDialog
          onEducation={() => {
            // `pdf` is the value this render captured, so the patient's id can still be read after
            // close().
            close();
            openEducation(navigation, pdf?.patient_id ?? '');
          }}
          onSkip={() => {
            close();
            leaveEditor(navigation);
          }}
        />
      )}
    </>
  );

  return (
    <EditorPage
      overlay={overlay}
      header={
        <UniversalNavigationHeader
          title="Write E-Prescriptions"
          goBack={() => leaveEditor(navigation)}
        />
      }
    >
      <Text variant="secondary">Add Prescription details for the consult</Text>
      <StepCards navigation={navigation} />
      <Card style={styles.card}>
        <FreeTexts />
        <TemplateChoice
          name={templateName}
          error={tempErrMsg}
          onChange={(name) => {
            // An error belongs to the name that was submitted; it goes with the first change and
            // returns at the earliest on the next submit.
            setTemplateName(name);
            setTempErrMsg('');
          }}
        />
        <Divider />
        <Checkbox
          multiline
          text="I have received the verbal consent of the patient for doing this tele consult."
          value={acceptedTerms}
          onToggle={setAcceptedTerms}
        />
        <View style={styles.buttons}>
          <Button
            variant="secondary"
            title="Save and Preview Prescription"
            onPress={() => submit('preview')}
          />
          <Button title="Share Prescription with Patient" onPress={() => submit('share')} />
        </View>
      </Card>
    </EditorPage>
  );
}

const styles = StyleSheet.create({
  card: { paddingTop: 16, paddingBottom: 16, gap: 16 },
  buttons: { gap: 8, marginTop: 8 },
});
