import { useRef, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, type View } from 'react-native';
import { BottomBar } from '@/components/BottomBar';
import { Button } from '@/components/Button';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { Screen } from '@/components/Screen';
import { useInputInView } from '@/components/useInputInView';
import { usePageSides } from '@/components/usePageSides';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { useDispatch } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';
import { currentPrescription } from './currentPrescription';
import { SectionCards } from './parts/SectionCards';
import { forceSave } from './save';
import { SET_IS_AUTO_SAVE } from './slice';
import { isMistyped } from './vitals';
import { ConsentTemplate } from './write/ConsentTemplate';
import { leaveEditor } from './write/leaveEditor';

const ROOM_BELOW = 12;

/** The last stop of the editor: back into any step, a template, the consent, and on to the preview. */
export function WriteEPrescription({ navigation }: ScreenProps<'WriteEPrescription'>) {
  const dispatch = useDispatch();
  const sides = usePageSides();
  const once = useOneAtATime();
  const { scrollProps, scrolledBy } = useInputInView();
  const [hasConsent, setHasConsent] = useState(true);
  const template = useRef<View>(null);

  /** Below the bar, "Save Template" would not be seen, and the name above it be taken for saved. */
  const showTemplate = () => {
    const page = scrollProps.ref.current;
    page?.getNativeScrollRef?.()?.measure((_x, _y, _width, room, _left, pageTop) => {
      template.current?.measure((_ownX, _ownY, _ownWidth, height, _ownLeft, ownTop) => {
        const top = ownTop - pageTop;
        const hidden = Math.min(top, top + height + ROOM_BELOW - room);
        if (hidden > 0) page.scrollTo({ y: scrolledBy.current + hidden });
      });
    });
  };

  /** The preview is made from the backend's copy, and that is what the patient gets. */
  async function saveAndPreview(): Promise<void> {
    Keyboard.dismiss();
    if (!hasConsent) return showSnackBar('Please accept terms and conditions', palette.lightRed);
    const { vitals, selectedMenuOptions } = currentPrescription();
    if (selectedMenuOptions.Vitals?.selection && isMistyped(vitals.weight)) {
      showSnackBar('Please check the highlighted fields', palette.red2);
      const fromERX = 'PatientDetailsVitalsScreen';
      return openRoute(navigation, fromERX, { fromERX });
    }
    dispatch({ type: SET_IS_AUTO_SAVE, payload: true });
    GlobalLoader.showLoader();
    const isSaved = await forceSave({ prescription_status: 'edited', is_shared: false });
    GlobalLoader.hideLoader();
    if (isSaved && navigation.isFocused()) openRoute(navigation, 'EPriscriptionSettingScreen');
  }

  return (
    <Screen withOutHeader>
      <PrescriptionHeaderView title="Write E-Prescription" goBack={() => leaveEditor(navigation)} />
      <ScrollView
        {...scrollProps}
        contentContainerStyle={[styles.page, sides]}
        onLayout={showTemplate}
      >
        <SectionCards onOpen={(step) => openRoute(navigation, step)} />
        <ConsentTemplate
          hasConsent={hasConsent}
          onConsent={setHasConsent}
          template={template}
          onTemplate={showTemplate}
        />
      </ScrollView>
      <BottomBar style={sides}>
        <Button title="Preview" onPress={() => once(saveAndPreview)} />
      </BottomBar>
    </Screen>
  );
}

const styles = StyleSheet.create({
  page: { paddingTop: 16, paddingBottom: 24 },
});
