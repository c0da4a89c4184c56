import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { ChooseFileBottomDrawer } from '@/components/documents/ChooseFileBottomDrawer';
import { documentCount } from '@/components/documents/documentTexts';
import { prescribingDoctor } from '@/components/documents/prescribingDoctor';
import { IconButton } from '@/components/IconButton';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Text } from '@/components/Text';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { staffAccessPermissions } from '@/core/session/permissions';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { editErx } from '@/screens/prescription-older/opening';
import { sender, sharedPrescriptionFetch } from '@/screens/prescription-output/pdfAge';
import { getManualPrescription } from '@/services/appointments';
import { Frame } from './Frame';
import { FileRow, flushRight, Heading, Nothing } from './parts';
import { dateLine, factsLine, manualRow, sharedLine, sharedRows } from './rows';
import type { DrawerProps } from './useFiles';

const NO_FILES = [404, 511];

/** The backend's times are whole seconds. */
const thisSecond = () => Math.floor(Date.now() / 1000) * 1000;

/** An appointment's prescriptions for the practice: to add one, share one again, or edit. */
export function DoctorDrawer(props: DrawerProps) {
  const { appointment_id, appointment, navigation, close } = props;
  const { isStaff, isAdministrator } = useActing();
  const doctorId = prescribingDoctor(
    UserData,
    isAdministrator,
    String(appointment.doctor_id ?? ''),
  );
  const [isChoosing, setIsChoosing] = useState(false);
  /** Files from this moment on are marked as new. */
  const [uploadStart, setUploadStart] = useState(Number.POSITIVE_INFINITY);

  const shared = useLoaded([appointment_id], async (need) => {
    const reply = await need(() => sharedPrescriptionFetch(appointment_id), { none: NO_FILES });
    return sharedRows(reply?.data ?? []);
  });
  const papers = useLoaded([appointment_id], async (need) => {
    const list = () => getManualPrescription({ ...sender(), appointment_id });
    const reply = await need(list, { none: NO_FILES });
    return (reply?.data ?? []).map(manualRow);
  });

  /** The text is read now, not when the drawer opened: a save may have reached the backend since. */
  const edit = () => {
    close();
    const [copy] = shared.face === 'ready' ? shared.data : [];
    const file = { appointment_id, prescription_id: copy?.prescription_id };
    void editErx(file, navigation, appointment, false, {
      failureText: 'The prescription could not be loaded',
      countsPapers: false,
    });
  };
  const updateList = () => {
    setIsChoosing(false);
    void papers.reload();
  };
  const paperCount = papers.face === 'ready' ? papers.data.length : 0;
  const mayUpload = staffAccessPermissions.upload_manual_prescriptions_allow === true;

  return (
    <>
      <Frame {...props} isLoading={shared.face === 'loading'}>
        <Text>Upload a document or image saved in your device or click a picture to upload</Text>
        <Button
          title="CHOOSE FILE"
          disabled={!mayUpload}
          style={[styles.choose, !mayUpload && styles.denied]}
          onPress={() => {
            // Not when the chooser reports an upload: one that is previewed first goes round it.
            setUploadStart(Math.min(uploadStart, thisSecond()));
            setIsChoosing(true);
          }}
        />
        <Text variant="action" style={styles.limit}>
          MAX FILE SIZE:20 MB
        </Text>

        <Heading text="Manual Prescription">
          {paperCount > 0 && <Text variant="caption">{documentCount(paperCount)}</Text>}
        </Heading>
        <Loaded
          load={papers}
          loading={null}
          failed={<FailedLine text="The files could not be loaded" onRetry={papers.reload} />}
        >
          {(rows) =>
            rows.length === 0 ? (
              <Nothing text="No Manual Prescription currently" />
            ) : (
              rows.map((row, index) => (
                <FileRow
                  key={index}
                  drawer={props}
                  file={row}
                  mayShare
                  lines={[dateLine(row.timeStamp), factsLine(row, Date.now())]}
                  isNew={uploadStart <= row.timeStamp}
                />
              ))
            )
          }
        </Loaded>

        <Heading text="E-Prescription">
          {!isStaff && (
            <IconButton
              icon="pencil-outline"
              style={flushRight}
              label="Edit E-Prescription"
              onPress={edit}
            />
          )}
        </Heading>
        <Loaded
          load={shared}
          loading={null}
          failed={
            <FailedLine text="The e-prescriptions could not be loaded" onRetry={shared.reload} />
          }
        >
          {(rows) =>
            rows.length === 0 ? (
              <Nothing text="No E-Prescription generated currently" />
            ) : (
              rows.map((row) => (
                <FileRow
                  key={row.name}
                  drawer={props}
                  file={row}
                  mayShare
                  lines={[sharedLine(row)]}
                />
              ))
            )
          }
        </Loaded>
      </Frame>
      {isChoosing && (
        <ChooseFileBottomDrawer
          id={appointment_id}
          navigation={navigation}
          isDoctor
          showFilePreview
          isCloseDrawerAfterSelection
          isNeedToExpandAfterUpload={false}
          doctorId={doctorId}
          prescriptionsAlreadyShared={
            paperCount > 0 || (shared.face === 'ready' && shared.data.length > 0)
          }
          updateList={updateList}
          refreshMyCard={updateList}
          bottomDraweCollapsed={() => setIsChoosing(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  choose: { marginTop: 16 },
  denied: { opacity: 0.5 },
  limit: { marginTop: 8, color: palette.red2, textAlign: 'center' },
});
