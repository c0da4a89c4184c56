import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Checkbox } from '@/components/form/Checkbox';
import { Text } from '@/components/Text';
import { useInputInView } from '@/components/useInputInView';
import { useIsKeyboardShown } from '@/components/useIsKeyboardShown';
import { usePageSides } from '@/components/usePageSides';
import { isIOS } from '@/core/device';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';
import { PreviewBar } from '../preview/PreviewBar';
import { BandSection } from './BandSection';
import { ClinicDetails } from './ClinicDetails';
import { PersonalDetails } from './PersonalDetails';
import { ProfileCard } from './ProfileCard';
import { choosePhoto, takePhotoFromCamera } from './pictures';
import { saveChangesClinicDoctorProfile, saveChangesDoctorProfile, showPreview } from './requests';
import { StationerySection } from './StationerySection';
import type { Draft, Owner } from './types';
import { UploadModal } from './UploadModal';
import { useEditor } from './useEditor';

interface Props extends ScreenProps<'UpdateProfileScreen'> {
  loaded: Draft;
  owner: Owner;
}

export function LetterheadEditor({ navigation, route: { params }, loaded, owner }: Props) {
  const editor = useEditor(loaded, owner);
  const { draft, purpose } = editor;
  const { scrollProps } = useInputInView();
  const sides = usePageSides();
  const isBarHidden = useIsKeyboardShown() && !isIOS;
  const oneAtATime = useOneAtATime();

  const onClickPreview = () => {
    Keyboard.dismiss();
    void oneAtATime(() => showPreview(navigation, draft, owner));
  };

  const onClickSaveChanges = () => {
    Keyboard.dismiss();
    if (owner.isClinic) {
      void oneAtATime(() => saveChangesClinicDoctorProfile(draft, owner));
    } else if (draft.isStationery || editor.check()) {
      void oneAtATime(async () => {
        if (await saveChangesDoctorProfile(draft, owner)) params.callDashboardFetch?.();
      });
    } else {
      showSnackBar('Please check the highlighted fields', palette.red2);
    }
  };

  const pickWith = (picker: typeof choosePhoto) => async () => {
    const picked = purpose && (await picker(purpose));
    if (picked) await editor.setPhoto(picked, purpose);
  };

  return (
    <>
      <ScrollView {...scrollProps} contentContainerStyle={[styles.page, sides]}>
        <ProfileCard editor={editor} row={params.doctorProfile} />
        <View style={styles.band}>
          <Text variant="secondary">Details</Text>
          <Text variant="action" style={styles.column}>
            {'Show in \nPrescription'}
          </Text>
        </View>
        <Checkbox
          multiline
          text="Do You Have Pre-Printed Stationery?"
          style={styles.stationery}
          value={draft.isStationery}
          onToggle={editor.setStationery}
        />
        <BandSection editor={editor} band="header">
          <PersonalDetails editor={editor} />
        </BandSection>
        <BandSection editor={editor} band="footer">
          <ClinicDetails editor={editor} />
        </BandSection>
        <StationerySection editor={editor} />
      </ScrollView>
      {!isBarHidden && (
        <PreviewBar>
          <Button
            variant="secondary"
            title="Preview"
            style={styles.button}
            onPress={onClickPreview}
          />
          <Button title="Save Changes" style={styles.button} onPress={onClickSaveChanges} />
        </PreviewBar>
      )}
      {purpose && (
        <UploadModal
          close={() => editor.setPurpose(undefined)}
          choosePhotoFromGallery={pickWith(choosePhoto)}
          takePhotoFromCamera={pickWith(takePhotoFromCamera)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { gap: 12, paddingTop: 16, paddingBottom: 24 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: palette.warmGrey15,
  },
  column: { textAlign: 'right' },
  stationery: { paddingVertical: 8, paddingHorizontal: 16 },
  button: { flex: 1 },
});
