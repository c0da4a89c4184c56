import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Loaded } from '@/components/lists/Loaded';
import { BottomDrawer } from '@/components/modals/BottomDrawer';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { useWindowSize } from '@/components/useWindowSize';
import { servedDoctorId } from '@/core/session/currentActing';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { ContactChooser } from '../contacts/ContactChooser';
import {
  type Choice,
  noChoice,
  searchContacts,
  selectAllContact,
  toggleContact,
} from '../contacts/contacts';
import { useContacts } from '../contacts/useContacts';
import { BottomButton } from '../parts/BottomButton';
import type { CareGroupContact, Id } from '../records';

interface Props {
  /** Otherwise members are added to a group that exists. */
  isCreateNewGroup: boolean;
  AlreadyAddedPatientIds?: readonly Id[];
  /** The owner's, so that it can outlive the drawer. */
  choice: Choice;
  onChoice: (choice: Choice) => void;
  nextBttnPressed: (patients: CareGroupContact[], patientIds: Id[]) => void;
  /** It was dragged down or touched outside, or its button was pressed. */
  bottomDraweCollapsed: () => void;
  /** The hardware back key; the same as dragging it down when absent. */
  onRequestClose?: () => void;
}

/** The drawer in which the patients of a group are chosen. Render it while it is open. */
export function AddPatients(props: Props) {
  const { bottomDraweCollapsed: collapse, onRequestClose = collapse } = props;
  const { screenHeight } = useWindowSize();
  return (
    <SystemModal animationType="fade" onRequestClose={onRequestClose}>
      <Pressable aria-hidden tabIndex={-1} style={styles.backdrop} onPress={collapse} />
      <BottomDrawer
        containerHeight={screenHeight - 70}
        offset={20}
        downDisplay={screenHeight / 2}
        shadow={false}
        onCollapsed={collapse}
      >
        <Content {...props} />
      </BottomDrawer>
    </SystemModal>
  );
}

function Content(props: Props) {
  const { isCreateNewGroup, AlreadyAddedPatientIds, choice, onChoice } = props;
  const { bottom } = useInsets();
  const [doctorId] = useState(servedDoctorId);
  const contacts = useContacts(doctorId);
  const [search, setSearch] = useState('');
  const all = contacts.face === 'ready' ? contacts.data : undefined;
  const shown = useMemo(() => searchContacts(all ?? [], search), [all, search]);
  const members = new Set(AlreadyAddedPatientIds);

  const selectAll = (list: CareGroupContact[]) => {
    const others = list.filter(({ patient_id }) => !members.has(patient_id));
    onChoice(choice.selectAll ? noChoice : selectAllContact(noChoice, others));
  };
  const goOn = () => {
    props.bottomDraweCollapsed();
    props.nextBttnPressed([...choice.picked.values()], [...choice.picked.keys()]);
  };

  return (
    <View style={[styles.fill, { paddingBottom: Math.max(0, bottom - 20) }]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        // A finger drags it; this is for those who can't.
        pointerEvents="none"
        style={styles.handle}
        onPress={props.bottomDraweCollapsed}
      />
      <Text variant="title" accessibilityRole="header" text="Add Patients" style={styles.text} />
      <Text text="Select patients to add to the group" style={[styles.text, styles.dim]} />
      <View style={styles.fill}>
        <Loaded load={contacts} failedTitle="The patients could not be loaded">
          {(list) => (
            <ContactChooser
              shown={shown}
              search={search}
              onSearch={setSearch}
              choice={choice}
              onToggle={(contact) => onChoice(toggleContact(choice, contact, list.length))}
              onSelectAll={() => selectAll(list)}
              disabledIds={members}
            />
          )}
        </Loaded>
      </View>
      {contacts.face !== 'loading' && (
        <BottomButton
          title={isCreateNewGroup ? 'Next' : 'Add Patient'}
          disabled={choice.picked.size === 0}
          onPress={goOn}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, backgroundColor: palette.semiTransparent1 },
  fill: { flex: 1 },
  handle: {
    alignSelf: 'center',
    width: 40,
    height: 4,
    marginVertical: 12,
    borderRadius: 2,
    backgroundColor: palette.warmGrey3,
  },
  text: { marginHorizontal: 25 },
  dim: { color: palette.brownishGrey },
});
