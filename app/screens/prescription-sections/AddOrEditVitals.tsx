import { useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { useInputInView } from '@/components/useInputInView';
import type { ScreenProps } from '@/core/navigation/navigate';
import { ask } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { currentActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { pageTouches } from '@/platform/touchWhileTyping';
import { alertView } from '@/screens/appointments/listHelpers';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { isFemale } from '@/screens/prescription/types';
import { changedVitals, getShortVitals, type VitalsRecord } from '@/screens/prescription/vitals';
import { NO_VITALS, readVitals, saveVitals } from '@/screens/prescription/vitalsSaving';
import { fieldsOf, parseVitalsResponse } from '@/screens/prescription/vitalsWire';
import { VitalsForm } from './vitals/VitalsForm';

/** The vitals of one appointment, outside the prescription. */
export function AddOrEditVitals({ navigation, route }: ScreenProps<'AddOrEditVitals'>) {
  const { appointmentId: appointment_id = '', patientGender, editVitals = false } = route.params;
  const [saving, setSaving] = useState<'not yet' | 'running' | 'done'>('not yet');
  const { scrollProps } = useInputInView();
  const stored = useLoaded([appointment_id, editVitals], async (need) => {
    if (!editVitals) return getShortVitals();
    const reply = await need(() => readVitals({ appointment_id }), { none: NO_VITALS });
    return parseVitalsResponse(getShortVitals(), reply?.data[0] ?? {});
  });

  const save = async (before: VitalsRecord, vitals: VitalsRecord) => {
    Keyboard.dismiss();
    const isBlank = Object.values(vitals).every(({ value }) => value === '');
    if (isBlank && !editVitals) return navigation.goBack();
    setSaving('running');
    const sender = { user_id: currentActing().userId, user_type: UserData.user_type };
    const change = fieldsOf(vitals, changedVitals(before, vitals));
    const post = () => saveVitals(appointment_id, { ...sender, change });
    const { ok } = await ask(post, { loader: 'busy' });
    setSaving(ok ? 'done' : 'not yet');
  };

  const saved = {
    imageIcon: 'check-circle-outline',
    title: editVitals ? 'Vitals Edited Sucessfully' : 'Vitals Added Sucessfully',
    positiveBtnTitle: 'Okay',
    hideNegative: true,
  } as const;

  return (
    <Screen backgroundColor={palette.appBackground}>
      <NavigationHeader
        title={editVitals ? 'Edit Vitals' : 'Add Vitals'}
        goBack={navigation.goBack}
        hideCounter
        isNotShowInfo
        style={styles.header}
      />
      <ScrollView {...scrollProps}>
        <View {...pageTouches}>
          <Loaded load={stored} failedTitle="Vitals could not be loaded">
            {(vitals) => (
              <VitalsForm
                stored={vitals}
                showsLmp={isFemale(patientGender)}
                isSaving={saving !== 'not yet'}
                onSave={(changed) => save(vitals, changed)}
              />
            )}
          </Loaded>
        </View>
      </ScrollView>
      {saving === 'done' &&
        alertView(saved, () => {
          refreshAppointments('', true);
          navigation.goBack();
        })}
    </Screen>
  );
}

const styles = StyleSheet.create({
  header: {
    height: 60,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
