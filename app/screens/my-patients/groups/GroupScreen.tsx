import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoPatientsArt } from '@/assets/art/NoPatientsArt';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon } from '@/components/Icon';
import { EmptyView } from '@/components/lists/EmptyView';
import { GrowingList } from '@/components/lists/GrowingList';
import { Loaded } from '@/components/lists/Loaded';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useLoaded } from '@/core/requests/useLoaded';
import { servedDoctorId } from '@/core/session/currentActing';
import { staffAccessPermissions } from '@/core/session/permissions';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { choiceOf, memberLine, noChoice, readGroup } from '../contacts/contacts';
import { fetchAfterReentry } from '../messages/reentry';
import { TextAction } from '../parts/TextAction';
import type { CareGroupContact, Id, PatientGroup } from '../records';
import { AddPatients } from './AddPatients';
import { fetchGroups, groupChangesSettled, isEnabled } from './groupChanges';

/** The doctor's groups of patients. */
export function GroupScreen({ navigation }: ScreenProps<'GroupScreen'>) {
  const [docId] = useState(servedDoctorId);
  /** Counts the visits to a group. What was listed before one must not be opened, and saved, again. */
  const [visits, setVisits] = useState(0);
  const [isAdding, setIsAdding] = useState(false);
  const [choice, setChoice] = useState(noChoice);
  const groups = useLoaded<PatientGroup[]>([docId, visits], async (need) => {
    if (!docId) return [];
    await groupChangesSettled();
    const { group_list } = await need(() => fetchGroups(docId));
    return (group_list ?? []).map(readGroup);
  });
  useEffect(() => fetchAfterReentry, []);

  const openGroup = (group: PatientGroup) =>
    openRoute(navigation, 'GroupDetailsScreen', {
      group,
      docId,
      updateList: () => setVisits((count) => count + 1),
    });
  const nameGroup = (patients: CareGroupContact[], patientIds: Id[]) =>
    openRoute(navigation, 'CreateGroupScreen', {
      patients,
      patientIds,
      docId,
      groupCreatedSuccessfully: () => void groups.reload(),
      backBttnPressed: (left) => {
        setChoice(choiceOf(left));
        setIsAdding(true);
      },
    });

  return (
    <Screen>
      <UniversalNavigationHeader title="Groups" goBack={() => navigation.goBack()} />
      <View style={styles.action}>
        <TextAction
          icon="plus-circle-outline"
          title="New Group"
          disabled={!staffAccessPermissions.create_patient_group_allow}
          onPress={() => setIsAdding(true)}
        />
      </View>
      <Loaded load={groups} failedTitle="The groups could not be loaded">
        {(list) => (
          <GrowingList
            data={list}
            keyExtractor={({ group_id }) => String(group_id)}
            renderItem={({ item }) => <GroupRow group={item} onPress={() => openGroup(item)} />}
            ListEmptyComponent={
              <EmptyView
                picture={<NoPatientsArt width={250} height={120} />}
                title="No Groups found"
                style={styles.empty}
              />
            }
          />
        )}
      </Loaded>
      {isAdding && (
        <AddPatients
          isCreateNewGroup
          choice={choice}
          onChoice={setChoice}
          nextBttnPressed={nameGroup}
          bottomDraweCollapsed={() => {
            setIsAdding(false);
            setChoice(noChoice);
          }}
          onRequestClose={() => setIsAdding(false)}
        />
      )}
    </Screen>
  );
}

function GroupRow({ group, onPress }: { group: PatientGroup; onPress: () => void }) {
  const isOff = !isEnabled(group);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={isOff ? `${group.group_name}, disabled` : group.group_name}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Card style={styles.card}>
        <View style={styles.texts}>
          <Text variant="header" numberOfLines={1} style={isOff && styles.off}>
            {group.group_name}
          </Text>
          <Text variant="caption" numberOfLines={2} style={isOff && styles.off}>
            {camalize(memberLine(group))}
          </Text>
          {isOff && <Text variant="action" text="Group has been disabled." style={styles.note} />}
        </View>
        <Icon name="chevron-right" color={palette.brownishGrey} />
      </Card>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  action: { alignSelf: 'flex-start', marginVertical: 8, marginHorizontal: 16 },
  empty: { marginTop: 60 },
  row: { paddingHorizontal: 16, paddingBottom: 16 },
  pressed: { opacity: 0.8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingBottom: 12, paddingRight: 8 },
  texts: { flex: 1, gap: 4 },
  off: { color: palette.warmGrey5 },
  note: { color: palette.indicator },
});
