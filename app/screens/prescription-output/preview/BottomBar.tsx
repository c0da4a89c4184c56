import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

const HEIGHT = 80;

export function BottomBar({ children }: { children: ReactNode }) {
  const { isTablet } = useWindowSize();
  useKeepSnackbarAbove(HEIGHT);
  return <View style={[styles.bar, isTablet && styles.tabletBar]}>{children}</View>;
}

/** It can't be pressed while there is no document to make a PDF of. */
export function GenerateButton({ onPress }: { onPress?: () => void }) {
  return (
    <Button
      title="Generate Prescription"
      disabled={!onPress}
      style={styles.generate}
      onPress={() => onPress?.()}
    />
  );
}

const styles = StyleSheet.create({
  area: {
    flex: 1,
    justifyContent: 'center',
    overflow: 'hidden',
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.appBackground,
  },
  bar: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  tabletBar: { justifyContent: 'flex-end', paddingHorizontal: 24 },
  generate: { flex: 1 },
});

/** The room above the bar. */
export const previewArea = styles.area;
