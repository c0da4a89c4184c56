import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Loaded } from '@/components/lists/Loaded';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { hideLoader, Newest, showLoader } from '@/core/requests/ask';
import { runLoad, sayNotRefreshed } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { LetterheadEditor } from './LetterheadEditor';
import { draftFor, forgetDraft } from './refused';
import { hitGetClinicProfile, readDraft } from './requests';
import type { Owner } from './types';

/** A doctor's own letterhead, or a doctor's prescription paper in the selected clinic. */
export function UpdateProfile(props: ScreenProps<'UpdateProfileScreen'>) {
  const { doctorId, isClinicProfileEdit = false } = props.route.params;
  const { clinicId, staffId } = useActing();
  const owner: Owner = {
    isClinic: isClinicProfileEdit,
    doctor_id: doctorId,
    clinic_id: isClinicProfileEdit ? clinicId : undefined,
    staff_id: staffId ?? null,
  };
  const load = useLoaded([owner], async (need) => {
    const stored = await readDraft(need, owner);
    return { stored, draft: draftFor(owner, stored), resets: 0 };
  });
  const [isInfoOpen, setIsInfoOpen] = useState(false);
  const closeInfo = () => setIsInfoOpen(false);

  const [resetting] = useState(() => new Newest());
  useEffect(() => () => resetting.cancel(), [resetting]);
  const reset = async () => {
    showLoader('busy');
    const outcome = await runLoad(resetting, (need) => hitGetClinicProfile(need, owner, true));
    hideLoader('busy');
    if (outcome?.ok) {
      forgetDraft();
      load.change((before) => ({ ...before, draft: outcome.data, resets: before.resets + 1 }));
    } else if (outcome) sayNotRefreshed(outcome.failure);
  };

  const clinicActions = () => (
    <View style={styles.actions}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Reset"
        style={styles.reset}
        onPress={reset}
      >
        <Icon name="restore" size={18} />
        <Text variant="strong" style={styles.resetText}>
          Reset
        </Text>
      </Pressable>
      <IconButton
        icon="information-outline"
        label="About Reset"
        size={20}
        onPress={() => setIsInfoOpen(true)}
      />
    </View>
  );

  return (
    <Screen>
      <UniversalNavigationHeader
        title="Update Profile"
        goBack={() => props.navigation.goBack()}
        showRightView={owner.isClinic && load.face === 'ready'}
        rightView={clinicActions}
      />
      <Loaded load={load} failedTitle="The profile could not be loaded">
        {({ stored, draft, resets }) => (
          <LetterheadEditor
            key={resets}
            {...props}
            stored={stored}
            setStored={(now) => load.change((before) => ({ ...before, stored: now }))}
            loaded={draft}
            owner={owner}
          />
        )}
      </Loaded>
      {isInfoOpen && (
        <DynamicCrossModal hideNotch onClose={closeInfo} onRequestClose={closeInfo}>
          <Text variant="header" accessibilityRole="header">
            Reset eRX to NVR setting
          </Text>
        </DynamicCrossModal>
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  actions: { flexDirection: 'row', alignItems: 'center', paddingRight: 4 },
  reset: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4, paddingLeft: 8 },
  resetText: { color: palette.navyTwo },
});
