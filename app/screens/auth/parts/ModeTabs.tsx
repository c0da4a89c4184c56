/*
 * Draws the two ways to log in as tabs with a line that slides to the pressed one. The chosen mode
 * belongs to the caller, while the line's position comes from useTabLine.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { TabLine } from '@/components/tabs/TabLine';
import { type Tab, useTabLine } from '@/components/tabs/useTabLine';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { LoginForm } from '../loginForm';

/**
 * Taken from the form's own type, so a mode that is renamed there fails to compile here.
 */
type Mode = LoginForm['mode'];

/**
 * The order counts: a tab's place in this list is also the position that the line slides to, 0 for
 * the password and 1 for the OTP.
 */
const tabs: [mode: Mode, title: string][] = [
  ['password', 'Login with Password'],
  ['otp', 'Login with OTP'],
];

/** How the user wants to log in. */
export function ModeTabs({ mode, onChoose }: { mode: Mode; onChoose: (mode: Mode) => void }) {
  const { line, slideTo } = useTabLine();
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {tabs.map(([each, title], index) => (
        <Pressable
          key={each}
          accessibilityRole="tab"
          accessibilityLabel={title}
          aria-selected={mode === each}
          hitSlop={{ top: 2, bottom: 2 }}
          style={styles.tab}
          onPress={() => {
            // A press on the tab that is already chosen does nothing, so onChoose reports real
            // changes only.
            if (mode === each) return;
            slideTo(index as Tab);
            onChoose(each);
          }}
        >
          <Text numberOfLines={2} style={[styles.title, mode === each && styles.chosen]}>
            {title}
          </Text>
        </Pressable>
      ))}
      <TabLine at={line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  tab: {
    flex: 1,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: palette.warmGrey3,
  },
  title: { fontSize: 15, textAlign: 'center', color: palette.warmGrey6 },
  chosen: { fontFamily: typography.secondary, color: palette.darkGrey },
});
