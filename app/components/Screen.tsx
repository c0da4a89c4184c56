import { type ReactNode, useEffect } from 'react';
import {
  ScrollView,
  StatusBar,
  type StatusBarStyle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { deferred } from '@/core/navigation/deferred';
import type { AppNavigation } from '@/core/navigation/navigate';
import { color } from '@/core/theme';
import { KeyboardAvoider } from './KeyboardAvoider';
import { refreshMenuFlags } from './menuFlags';
import { useInputInView } from './useInputInView';
import { useInsets } from './useInsets';

// biome-ignore lint/style/noRestrictedImports: every page may carry the side menu, which is the home's
const MenuButton = deferred(() => import('@/screens/dashboard/parts/MenuButton'), 'MenuButton');

const offsets: Record<string, number> = { none: 0 };

export interface ScreenContainerProps {
  /** "scroll" scrolls; everything else stands still. */
  variant?: string;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  backgroundColor?: string;
  statusBar?: StatusBarStyle;
  /** No room for notches and bars of the device. */
  unsafe?: boolean;
  /** Room for the status bar, on a fixed screen that draws no header. */
  withOutHeader?: boolean;
  keyboardOffset?: string;
  showMenu?: boolean;
  isPatient?: boolean;
  /** The route name of this screen in the side menu's `MenuItems`. */
  currrentScene?: string;
  onNavigate?: AppNavigation;
}

/** The outermost element of a screen. */
export function Screen({
  variant,
  children,
  style,
  backgroundColor = '#f4f4f4',
  statusBar = 'light-content',
  unsafe = false,
  withOutHeader = false,
  keyboardOffset = 'none',
  showMenu = false,
  isPatient,
  currrentScene,
  onNavigate,
}: ScreenContainerProps) {
  useEffect(refreshMenuFlags);
  const insets = useInsets();
  const scrolls = variant === 'scroll';
  const padding = {
    paddingTop: !unsafe && !scrolls && withOutHeader ? insets.top : 0,
    paddingRight: unsafe ? 0 : insets.right,
    paddingBottom: unsafe ? 0 : insets.bottom,
    paddingLeft: unsafe ? 0 : insets.left,
  };
  const background = { backgroundColor };
  const offset = offsets[keyboardOffset];

  return (
    <View style={styles.screen}>
      {scrolls ? (
        <ScrollingContent offset={offset} style={background} padding={padding}>
          <View style={[styles.scrolled, style]}>{children}</View>
        </ScrollingContent>
      ) : (
        <>
          <StatusBar barStyle={statusBar} backgroundColor={color.primary} />
          <KeyboardAvoider style={[styles.screen, background]} offset={offset}>
            <View style={[styles.fixed, style, padding]}>{children}</View>
          </KeyboardAvoider>
        </>
      )}
      {showMenu && onNavigate && (
        <MenuButton isPatient={isPatient} currrentScene={currrentScene} onNavigate={onNavigate} />
      )}
    </View>
  );
}

interface ScrollingContentProps {
  offset?: number;
  style: ViewStyle;
  padding: ViewStyle;
  children: ReactNode;
}

function ScrollingContent({ offset, style, padding, children }: ScrollingContentProps) {
  const { scrollProps } = useInputInView();
  return (
    <KeyboardAvoider style={[styles.screen, style]} offset={offset}>
      <ScrollView
        {...scrollProps}
        nestedScrollEnabled
        style={[styles.screen, style]}
        contentContainerStyle={[styles.scrollContent, padding]}
      >
        {children}
      </ScrollView>
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  fixed: {
    width: '100%',
    height: '100%',
    alignItems: 'stretch',
    justifyContent: 'flex-start',
  },
  scrollContent: { flexGrow: 1 },
  scrolled: { flexGrow: 1, alignItems: 'stretch', justifyContent: 'flex-start' },
});
