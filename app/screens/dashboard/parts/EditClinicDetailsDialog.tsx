import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { typography } from '@/core/theme';
import { env } from '@/services/settings';

/** Says who changes the name and address of the own practice. */
export function EditClinicDetailsDialog({ close }: { close: () => void }) {
  return (
    <SystemModal animationType="fade" onRequestClose={close}>
      <ConfirmationAlertModal
        imageIcon="pencil-outline"
        title="Edit Clinic Details"
        containt={
          <Text>
            {'If you wish to update the “My Clinic” \nname and add location, please \ncontact '}
            <Text style={{ fontFamily: typography.tertiary }}>{env.supportPhoneNumber}</Text>.
          </Text>
        }
        positiveBtnTitle="okay"
        positiveAction={close}
        hideNegative
      />
    </SystemModal>
  );
}
