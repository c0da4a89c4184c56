import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { singlePresses } from '@/platform/doublePress';

export type DialogProps = ComponentProps<typeof ConfirmationAlertModal>;

/** A question or notice that only its buttons close. It has a second one where that has a title. */
export function Dialog(props: DialogProps) {
  return (
    <SystemModal animationType="fade">
      {/* It may come up between the two halves of a double press, which must not answer it. */}
      <View {...singlePresses} style={StyleSheet.absoluteFill}>
        <ConfirmationAlertModal
          positiveBtnTitle="Okay"
          hideNegative={!props.negativeBtnTitle}
          {...props}
        />
      </View>
    </SystemModal>
  );
}
