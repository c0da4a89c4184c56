import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { BOUNCING_LOADER_EVENT } from '@/core/notices/loaders';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { BouncingDots } from './BouncingDots';

/** The branded loader of the sign-in screens. Only its own event closes it. */
export function LoaderHandlerBouncing() {
  const [isVisible, setIsVisible] = useState(false);
  useBusEvent(BOUNCING_LOADER_EVENT, setIsVisible);
  return (
    <SystemModal accessibilityLabel="Please wait" visible={isVisible} animationType="fade">
      <View style={styles.veil} accessibilityRole="progressbar" accessibilityLabel="Loading">
        <BouncingDots />
      </View>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  veil: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${palette.NVRWhite}B3`,
  },
});
