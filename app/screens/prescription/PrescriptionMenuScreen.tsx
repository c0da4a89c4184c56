import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { PrescriptionHeaderView } from '@/components/headers/PrescriptionHeaderView';
import { IconButton } from '@/components/IconButton';
import { Screen } from '@/components/Screen';
import { usePageSides } from '@/components/usePageSides';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { useDispatch } from '@/core/store/hooks';
import { getUserSettings } from '@/services/prescription';
import { applyEditorSettings, saveEditorSettings, settingsOf } from './editorSettings';
import { AddRecordSheet } from './menu/AddRecordSheet';
import { useAutosave } from './menu/useAutosave';
import { SectionCards } from './parts/SectionCards';
import { currentPrescriber } from './prescriber';
import { SET_IS_AUTO_SAVE } from './slice';

/** The home of the editor: a card for each step, and the choice of the sections in use. */
export function PrescriptionMenuScreen({
  navigation,
  route,
}: ScreenProps<'PrescriptionMenuScreen'>) {
  const { appointment, getUserSettingsResp } = route.params;
  const dispatch = useDispatch();
  const sides = usePageSides();
  const [isChoosing, setIsChoosing] = useState(false);
  useAutosave();

  const settings = useLoaded(
    [],
    async (need) =>
      settingsOf(getUserSettingsResp) ??
      settingsOf(await need(() => getUserSettings(currentPrescriber(appointment.doctor_id)))),
    { loader: isChoosing ? undefined : 'busy' },
  );
  const stored = settings.face === 'ready' ? settings.data : undefined;
  useLayoutEffect(() => stored && applyEditorSettings(stored), [stored]);

  const closeSheet = () => {
    setIsChoosing(false);
    if (stored) void saveEditorSettings({}, { say: false });
  };

  return (
    <Screen withOutHeader>
      <PrescriptionHeaderView
        title="Write E-Prescription"
        goBack={navigation.goBack}
        rightView={() => (
          <IconButton
            icon="plus-circle-outline"
            label="Add Record"
            size={28}
            style={styles.add}
            onPress={() => setIsChoosing(true)}
          />
        )}
      />
      {settings.face !== 'loading' && (
        <ScrollView contentContainerStyle={[styles.page, sides]}>
          <SectionCards
            onOpen={(step) => {
              dispatch({ type: SET_IS_AUTO_SAVE, payload: true });
              openRoute(navigation, step);
            }}
          />
        </ScrollView>
      )}
      {isChoosing && <AddRecordSheet settings={settings} onClose={closeSheet} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  add: { marginRight: 8 },
  page: { paddingTop: 16, paddingBottom: 24 },
});
