import { Fragment, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { ChooseFileBottomDrawer } from '@/components/documents/ChooseFileBottomDrawer';
import { prescribingDoctor } from '@/components/documents/prescribingDoctor';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { IconButton } from '@/components/IconButton';
import { SystemModal } from '@/components/modals/SystemModal';
import { Screen } from '@/components/Screen';
import { Text, textStyle } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { PrescriptionListItem } from '@/screens/prescription-output/PrescriptionListItem';
import { FileList, Heading, NoneYet, Subheading } from './hub/PrescriptionSections';
import { manualRows, type RxListRow, savedRows, sharedHeading, sharedRows } from './hub/rows';
import { UploadSection } from './hub/UploadSection';
import { useEditors } from './hub/useEditors';
import { useEditWindow } from './hub/useEditWindow';
import { usePrescriptionLists } from './hub/usePrescriptionLists';

/** What was prescribed for one appointment, and the ways to add to it. */
export function PrescriptionMainView(props: ScreenProps<'PrescriptionMainView'>) {
  const { navigation } = props;
  const { params } = props.route;
  const { appointment, isHideEdit = false, isInProgress = false } = params;
  const appointment_id = String(params.appointment_id);
  const owner = { appointment_id, doctor_id: appointment.doctor_id };
  const { isStaff, isAdministrator } = useActing();
  const sides = usePageSides();
  const [isUploading, setIsUploading] = useState(false);
  const isInTime = useEditWindow(params.editTime, !isHideEdit && !isInProgress);
  const mayEdit = !isHideEdit && (isInProgress || isInTime);

  const { manual, saved, shared } = usePrescriptionLists(appointment_id);
  const savedFiles = saved.face === 'ready' ? saved.data : undefined;
  const sharedFiles = shared.face === 'ready' ? shared.data : undefined;
  const savedList = savedRows(savedFiles ?? [], owner, mayEdit);

  const refreshMyCard = (isErx = false) => {
    for (const list of isErx ? [saved, shared] : [manual]) void list.reload();
    params.refreshMyCard?.();
  };
  const { edit, editSaved } = useEditors(props, {
    isSaved: !!savedFiles?.[0]?.prescription_id,
    onCreation: () => refreshMyCard(true),
  });

  const row = (data: RxListRow, index: number) => (
    <PrescriptionListItem
      key={index}
      data={data}
      navigation={navigation}
      appointment={appointment}
      isFromMyPatientsDetail={params.isFromMyPatientsDetail}
      isEditCallBack={editSaved}
      callBackAfterShare={() => refreshMyCard(data.doc_type !== 'rx')}
    />
  );

  const pastRx = () => (
    <Button
      variant="secondary"
      title="Past Rx"
      icon="folder-outline"
      style={styles.past}
      textStyle={styles.pastLabel}
      onPress={() =>
        openRoute(navigation, 'PastPrescriptionView', {
          ...owner,
          callBackAfterShare: refreshMyCard,
        })
      }
    />
  );

  return (
    <Screen withOutHeader>
      <PrescriptionHeaderView
        title="Prescription"
        goBack={navigation.goBack}
        rightView={mayEdit ? pastRx : null}
      />
      {manual.face !== 'loading' && (
        <ScrollView contentContainerStyle={[sides, styles.page, mayEdit && styles.withUpload]}>
          {mayEdit && <UploadSection onChoose={() => setIsUploading(true)} />}

          <Heading title="Manual Prescription" />
          <FileList load={manual} subject="The manual prescriptions">
            {(files) =>
              files.length > 0 ? (
                manualRows(files, owner).map(row)
              ) : (
                <NoneYet text="No Manual Prescription currently" />
              )
            }
          </FileList>

          <Heading title="E-Prescription">
            {mayEdit && !isStaff && (
              <IconButton
                icon="pencil-outline"
                label="Write E-Prescription"
                size={22}
                style={styles.pencil}
                onPress={edit}
              />
            )}
          </Heading>
          {savedFiles && savedList.length === 0 && sharedFiles?.length === 0 && (
            <NoneYet text="No E-Prescription currently" />
          )}
          {savedList.length > 0 && <Subheading title="Saved E-prescription" />}
          <FileList load={saved} subject="The saved e-prescription">
            {() =>
              savedList.map((data, index) => (
                // Not by its link, which is new with every listing: the row's open menu would close.
                <Fragment key={index}>
                  {row(data, index)}
                  {mayEdit && !isInProgress && (
                    <Text variant="caption" style={styles.expiry}>
                      {appointment.prescriptionEditEndTime}
                    </Text>
                  )}
                </Fragment>
              ))
            }
          </FileList>
          {!!sharedFiles?.length && <Subheading title={sharedHeading(sharedFiles.length)} />}
          <FileList load={shared} subject="The shared e-prescriptions">
            {(files) => sharedRows(files, owner).map(row)}
          </FileList>
        </ScrollView>
      )}
      {isUploading && (
        <SystemModal
          animationType="fade"
          accessibilityLabel="Choose File"
          onRequestClose={() => setIsUploading(false)}
        >
          <ChooseFileBottomDrawer
            isDoctor
            showFilePreview
            isCloseDrawerAfterSelection
            isFromDashboard
            id={appointment_id}
            navigation={navigation}
            doctorId={prescribingDoctor(UserData, isAdministrator, appointment.doctor_id)}
            isNeedToExpandAfterUpload={false}
            prescriptionsAlreadyShared={!!sharedFiles?.length}
            refreshMyCard={() => refreshMyCard(false)}
            updateList={manual.reload}
            bottomDraweCollapsed={() => setIsUploading(false)}
          />
        </SystemModal>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  withUpload: { paddingTop: 16 },
  past: { height: 36, marginRight: 16, paddingHorizontal: 12 },
  pastLabel: { fontSize: textStyle('strong').fontSize },
  pencil: { borderRadius: 22, backgroundColor: palette.primary },
  expiry: { marginBottom: 8, color: palette.red2 },
});
