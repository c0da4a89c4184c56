import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { LOADER_EVENT } from '@/core/notices/loaders';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { onBackButton } from '@/platform/backButton';
import { isWriteAwaited, noteCover } from '@/services/unanswered';

interface Props {
  color?: string;
  startVisible?: boolean;
}

/** The plain loader: a veil over the content with a spinner; it takes all touches. */
export function BusyIndicator({ color = palette.primary, startVisible = false }: Props) {
  const [isVisible, setIsVisible] = useState(startVisible);
  useBusEvent(LOADER_EVENT, (payload: { isVisible: boolean }) => {
    noteCover(payload.isVisible);
    setIsVisible(payload.isVisible);
  });
  // Mounted anew after a failure, it shows nothing.
  useEffect(() => () => noteCover(false), []);
  // Anew each time it comes or goes: the newest is asked before the screen and the navigator.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => onBackButton(() => isWriteAwaited()), [isVisible]);
  if (!isVisible) return null;
  return (
    <View style={styles.veil} accessibilityRole="progressbar" accessibilityLabel="Loading">
      <ActivityIndicator size="large" color={color} style={styles.spinner} />
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    position: 'absolute',
    inset: 0,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255,255,255,0.3)',
  },
  spinner: { marginBottom: 8 },
});
