import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BottomBar } from '@/components/BottomBar';
import { Button } from '@/components/Button';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

const HEIGHT = 80;

export function PreviewBar({ children }: { children: ReactNode }) {
  const { isTablet } = useWindowSize();
  return (
    <BottomBar height={HEIGHT} style={[styles.bar, isTablet && styles.tabletBar]}>
      {children}
    </BottomBar>
  );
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
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  tabletBar: { justifyContent: 'flex-end', paddingHorizontal: 24 },
  generate: { flex: 1 },
});

/** The room above the bar. */
export const previewArea = styles.area;
