import { useState } from 'react';
import { Screen } from '@/components/Screen';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { servedDoctorId } from '@/core/session/currentActing';
import { noChoice } from '../contacts/contacts';
import { AddPatients } from './AddPatients';

/** The drawer for a new group as a route of its own. */
export function AddPatientsScreen({ navigation }: ScreenProps<'AddPatientsScreen'>) {
  const [choice, setChoice] = useState(noChoice);
  const [docId] = useState(servedDoctorId);
  return (
    <Screen>
      <AddPatients
        isCreateNewGroup
        choice={choice}
        onChoice={setChoice}
        bottomDraweCollapsed={() => navigation.goBack()}
        nextBttnPressed={(patients, patientIds) =>
          openRoute(navigation, 'CreateGroupScreen', { patients, patientIds, docId })
        }
      />
    </Screen>
  );
}
