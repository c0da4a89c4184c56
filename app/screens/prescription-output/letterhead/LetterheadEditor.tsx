import { useRef, useState } from 'react';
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
import { useOnChange } from '@/core/useOnChange';
import { useOneAtATime } from '@/core/useOneAtATime';
import { PreviewBar } from '../preview/PreviewBar';
import { BandSection } from './BandSection';
import { ClinicDetails } from './ClinicDetails';
import type { ErrorKey } from './checks';
import { PersonalDetails } from './PersonalDetails';
import { ProfileCard } from './ProfileCard';
import { choosePhoto, takePhotoFromCamera } from './pictures';
import { keepDraft } from './refused';
import { saveChanges, showPreview } from './requests';
import { StationerySection } from './StationerySection';
import type { Draft, Owner } from './types';
import { UploadModal } from './UploadModal';
import { useEditor } from './useEditor';

/** For the name of a row, above its field. */
const ROOM_ABOVE = 64;

interface Props extends ScreenProps<'UpdateProfileScreen'> {
  stored: Draft;
  setStored: (stored: Draft) => void;
  /** What the editor begins with. */
  loaded: Draft;
  owner: Owner;
}

export function LetterheadEditor(props: Props) {
  const { navigation, route, stored, setStored, loaded, owner } = props;
  const editor = useEditor(loaded, owner);
  const { draft, purpose } = editor;
  const { scrollProps } = useInputInView();
  const sides = usePageSides();
  const isBarHidden = useIsKeyboardShown() && !isIOS;
  const oneAtATime = useOneAtATime();
  const page = useRef<View>(null);

  const [refusal, setRefusal] = useState<{ firstWrong: ErrorKey }>();
  // Not before the section that holds the row has opened.
  useOnChange([refusal], () => {
    const row = refusal && editor.rows[refusal.firstWrong];
    if (!page.current) return;
    row?.measureLayout(page.current, (_x, y) =>
      scrollProps.ref.current?.scrollTo({ y: y - ROOM_ABOVE }),
    );
  });

  const onClickPreview = () => {
    Keyboard.dismiss();
    void oneAtATime(() => showPreview(navigation, draft, owner));
  };

  const show = (now: Draft, held: Draft) => {
    setStored(now);
    editor.change(() => held);
  };
  const onClickSaveChanges = () => {
    Keyboard.dismiss();
    keepDraft(owner, stored, draft);
    const firstWrong = owner.isClinic || draft.isStationery ? undefined : editor.check();
    if (firstWrong) {
      showSnackBar('Please check the highlighted fields', palette.red2);
      setRefusal({ firstWrong });
      return;
    }
    void oneAtATime(async () => {
      const isSaved = await saveChanges(draft, stored, owner, show);
      if (isSaved && !owner.isClinic) route.params.callDashboardFetch?.();
    });
  };

  const pickWith = (picker: typeof choosePhoto) => async () => {
    const picked = purpose && (await picker(purpose));
    if (picked) await editor.setPhoto(picked, purpose);
  };

  return (
    <>
      <ScrollView {...scrollProps}>
        <View ref={page} style={[styles.page, sides]}>
          <ProfileCard editor={editor} row={route.params.doctorProfile} />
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
        </View>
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
