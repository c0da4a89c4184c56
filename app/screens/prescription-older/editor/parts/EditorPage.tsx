import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Screen } from '@/components/Screen';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { pageTouches } from '@/platform/touchWhileTyping';
import { SessionEndSheet } from '@/screens/consultation/SessionEndSheet';

interface Props {
  header: ReactNode;
  children: ReactNode;
  /** Dialogs and sheets. */
  overlay?: ReactNode;
}

/** A screen of the older editor. The call that runs beneath may ask about its end on each of them. */
export function EditorPage({ header, children, overlay }: Props) {
  const { isTablet } = useWindowSize();
  return (
    <View style={styles.screen}>
      {header}
      <Screen variant="scroll" backgroundColor={palette.appBackground}>
        <View {...pageTouches} style={[styles.page, isTablet && styles.tabletPage]}>
          {children}
        </View>
      </Screen>
      {overlay}
      <SessionEndSheet />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flexGrow: 1, padding: 16, paddingBottom: 32, gap: 12 },
  tabletPage: { paddingHorizontal: 24 },
});
