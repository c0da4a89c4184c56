import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { FailedLine } from '@/components/lists/FailedLine';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { type Failure, useLoader } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { useActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { SwitchRow } from '../parts/SwitchRow';
import { staffSwitchPayload } from '../reminders/settingsRecord';
import { useSettingsRecord } from '../reminders/useSettingsRecord';
import { DeleteStaffSheet } from './DeleteStaffSheet';
import { StaffMemberCard } from './StaffMemberCard';
import {
  editedFields,
  maxStaffCount,
  type StaffMemberRecord,
  shownName,
  switchLabel,
} from './staffMember';
import { staffRequests } from './staffRequests';

const NO_STAFF = 202;
const onFailed = ({ message }: Failure) => showSnackBar(message);

/** The staff of the own practice or of a clinic, and the switch for all their logins. */
export function ManageStaffMembers({ navigation }: ScreenProps<'ManageStaffMembersScreen'>) {
  const { isTablet } = useWindowSize();
  const { isStaff, clinicId: clinic_id = '' } = useActing();
  const isAllDisabled = useAppSelector((state) => state.ClinicModuleReducer.isConsultant);
  const doctorId = UserData.user_id ?? '';
  const requests = staffRequests(doctorId, clinic_id);
  const [staffMemberToDelete, setStaffMemberToDelete] = useState<StaffMemberRecord>();
  /** Counted up when the list on show is known to be wrong. */
  const [edition, setEdition] = useState(0);
  const fetchStaffList = () => setEdition((count) => count + 1);

  const { load: settings, save, isSaving } = useSettingsRecord(undefined, { onFailed });
  const list = useLoaded<StaffMemberRecord[]>(
    [clinic_id, edition],
    async (need) => [...((await need(requests.list, { accept: [200, NO_STAFF] })).data ?? [])],
    { onFailed },
  );
  useLoader('busy', isSaving || settings.face === 'loading' || list.face === 'loading');

  const areLoginsOn = settings.face === 'ready' && settings.data.is_staff_enable;
  const countedStaff = settings.face === 'ready' ? settings.data.doctor_staff_count : 0;
  const staffCount = list.face === 'ready' ? list.data.length : countedStaff;
  const isInert = isAllDisabled || (!clinic_id && !areLoginsOn);
  const place = { doctorId, clinic_id, refreshList: fetchStaffList };

  const editBttnPressed = (member: StaffMemberRecord) =>
    openRoute(navigation, 'AddNewStaffMemberScreen', {
      ...place,
      ...editedFields(member),
      isUpdate: true,
    });

  async function deleteBttnPressed({ staff_id }: StaffMemberRecord) {
    setStaffMemberToDelete(undefined);
    const { ok } = await ask(() => requests.remove(staff_id), {
      loader: 'busy',
      tone: palette.darkGrey,
    });
    if (!ok) return;
    showSnackBar('Staff Member Deleted', palette.lightRed);
    fetchStaffList();
  }

  return (
    <Screen>
      <NavigationHeaderMyClinic isStaff={isStaff} hideDoctors style={styles.clinic} />
      <UniversalNavigationHeader
        title="Manage Clinic Staff Members"
        goBack={() => navigation.goBack()}
      />
      <ScrollingPage>
        <Card style={[styles.switch, isAllDisabled && styles.dim]}>
          {settings.face === 'failed' && (
            <FailedLine
              text="The staff login setting could not be loaded"
              onRetry={settings.reload}
            />
          )}
          {settings.face === 'ready' && (
            <View style={clinic_id !== '' && !isAllDisabled && styles.dim}>
              <SwitchRow
                title={switchLabel(areLoginsOn, staffCount)}
                value={areLoginsOn}
                onToggle={
                  isAllDisabled || clinic_id
                    ? undefined
                    : (is_staff_enable) => save({ is_staff_enable }, staffSwitchPayload)
                }
              />
            </View>
          )}
          {clinic_id !== '' && (
            <Text
              variant="caption"
              text="This is for the staff of your own practice. Please use it there."
            />
          )}
        </Card>
        <Loaded load={list} loading={null} failedTitle="The staff members could not be loaded">
          {(members) => (
            <View style={isInert && styles.dim}>
              <View style={styles.cards}>
                {members.map((member) => (
                  <View key={member.staff_id} style={[styles.cell, isTablet && styles.half]}>
                    <StaffMemberCard
                      member={member}
                      disableButton={isInert}
                      editBttnPressed={editBttnPressed}
                      deleteBttnPressed={setStaffMemberToDelete}
                    />
                  </View>
                ))}
              </View>
              <Button
                title="Add New Staff Member"
                icon="plus"
                disabled={isInert || members.length >= maxStaffCount}
                style={isTablet && styles.narrow}
                onPress={() =>
                  openRoute(navigation, 'AddNewStaffMemberScreen', { ...place, isUpdate: false })
                }
              />
              <Text
                variant="caption"
                style={styles.note}
                text={`(You can add upto ${maxStaffCount} support staff members)`}
              />
            </View>
          )}
        </Loaded>
      </ScrollingPage>
      {staffMemberToDelete && (
        <DeleteStaffSheet
          name={shownName(staffMemberToDelete)}
          onDelete={() => deleteBttnPressed(staffMemberToDelete)}
          onClose={() => setStaffMemberToDelete(undefined)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  clinic: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  switch: { minHeight: 60, paddingBottom: 12 },
  dim: { opacity: 0.5 },
  cards: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -10 },
  cell: { width: '100%', paddingHorizontal: 10, paddingBottom: 20 },
  half: { width: '50%' },
  narrow: { alignSelf: 'center', minWidth: 320 },
  note: { marginTop: 8, textAlign: 'center' },
});
