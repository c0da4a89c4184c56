import type { ComponentProps } from 'react';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';

export type DialogProps = ComponentProps<typeof ConfirmationAlertModal>;

/** A question or notice that only its buttons close. It has a second one where that has a title. */
export function Dialog(props: DialogProps) {
  return (
    <SystemModal animationType="fade">
      <ConfirmationAlertModal
        positiveBtnTitle="Okay"
        hideNegative={!props.negativeBtnTitle}
        {...props}
      />
    </SystemModal>
  );
}
