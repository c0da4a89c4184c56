/*
 * Shows a small closable modal with either the number of uploaded documents or the purpose of the
 * appointment, as `kind` says. Everything comes from the card's model and nothing is loaded.
 */
import { ScrollView } from 'react-native';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { AppointmentCardModel } from '../cardModel/types';

interface Props {
  card: AppointmentCardModel;
  kind: 'documents' | 'purpose';
  onClose: () => void;
}

/** What is behind the two icons of the patient: how many documents, or why they come. */
export function CardInformation({ card, kind, onClose }: Props) {
  // The modal may take a third of the window, so 900 gives 300. A longer purpose scrolls within
  // that.
  const { screenHeight } = useWindowSize();
  // Made a number for the comparison that picks the wording: 1 gives "1 Document", 3 gives "3
  // Documents".
  const count = Number(card.patient_uploaded_doc_count);
  return (
    <DynamicCrossModal
      accessibilityLabel={
        kind === 'documents' ? 'Uploaded documents' : 'Purpose of the appointment'
      }
      subContainerStyle={{ maxHeight: screenHeight / 3 }}
      onClose={onClose}
      onRequestClose={onClose}
    >
      {kind === 'documents' ? (
        <Text style={{ fontSize: 16 }}>
          {'Patient has uploaded '}
          <Text variant="bold" style={{ fontSize: 16 }}>
            {`${count} ${count > 1 ? 'Documents' : 'Document'}`}
          </Text>
        </Text>
      ) : (
        <ScrollView style={{ flexGrow: 0 }}>
          <Text style={{ fontSize: 16 }}>{card.purpose_of_appointment}</Text>
        </ScrollView>
      )}
    </DynamicCrossModal>
  );
}
