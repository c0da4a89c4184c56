import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { TabHeadings } from './TabHeadings';
import { useSwipe } from './useSwipe';
import { SWITCH_MS, type Tab, useTabLine } from './useTabLine';

export interface TwoTabHeaderHandle {
  moveToLeft: () => void;
  /** With `justRunAnimation` only the line moves. */
  moveToRight: (options?: { justRunAnimation?: boolean }) => void;
  openDropdown: () => void;
}

interface Props {
  leftHeading?: string;
  rightHeading?: string;
  containerStyle?: StyleProp<ViewStyle>;
  subContainerStyle?: StyleProp<ViewStyle>;
  /** Told when the line has arrived under the tab. */
  onTabChanged?: (tab: Tab) => void;
  /** Told whether the section below is to be unfolded. */
  onDropdownPress?: (isUnfolded: boolean) => void;
  childrenSwipeEnabled?: boolean;
  /** A spinner stands in for the children after a switch. */
  enableLoader?: boolean;
  children?: ReactNode;
  ref?: Ref<TwoTabHeaderHandle>;
}

/** Two tabs and, at their right, an arrow that folds the section below them. */
export function TwoTabHeader({
  leftHeading = '',
  rightHeading = '',
  containerStyle,
  subContainerStyle,
  onTabChanged = emptyFunction,
  onDropdownPress = emptyFunction,
  childrenSwipeEnabled = false,
  enableLoader = true,
  children,
  ref,
}: Props) {
  const [selected, setSelected] = useState<Tab>(0);
  const [isUnfolded, setIsUnfolded] = useState(true);
  const [isLoading, setIsLoading] = useState(false);
  // A slide may end a frame after the spinner's time: the tab that was left must not show in it.
  const [slides, setSlides] = useState(0);
  const { line, slideTo } = useTabLine();
  // A slide outlives the drawing that started it.
  const newest = useRef({ onTabChanged, onDropdownPress });
  newest.current = { onTabChanged, onDropdownPress };

  const fold = (unfolded: boolean) => {
    setIsUnfolded(unfolded);
    newest.current.onDropdownPress(unfolded);
  };
  const moveTo = (tab: Tab, justRunAnimation = false) => {
    if (!justRunAnimation) {
      setIsLoading(true);
      setSlides((count) => count + 1);
      setTimeout(() => setIsLoading(false), SWITCH_MS);
    }
    slideTo(tab, () => {
      if (justRunAnimation) return;
      setSlides((count) => count - 1);
      newest.current.onTabChanged(tab);
      setSelected(tab);
      fold(true);
    });
  };
  useImperativeHandle(ref, () => ({
    moveToLeft: () => moveTo(0),
    moveToRight: ({ justRunAnimation = false } = {}) => moveTo(1, justRunAnimation),
    openDropdown: () => fold(true),
  }));

  const swipe = useSwipe(
    () => moveTo(1),
    () => moveTo(0),
  );
  return (
    <>
      <View style={[styles.bar, containerStyle]}>
        <TabHeadings
          headings={[leftHeading, rightHeading]}
          selected={selected}
          line={line}
          onPress={(tab) => {
            // In this order, because an overtaken slide marks its own tab when it ends.
            moveTo(tab);
            setSelected(tab);
          }}
          onSwipe={moveTo}
          style={[styles.tabs, subContainerStyle]}
          headingStyle={styles.heading}
        />
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isUnfolded ? 'Hide section' : 'Show section'}
          aria-expanded={isUnfolded}
          hitSlop={2}
          onPress={() => fold(!isUnfolded)}
          style={({ pressed }) => [styles.arrow, pressed && styles.pressed]}
        >
          <View style={!isUnfolded && styles.folded}>
            <Icon name="chevron-up" color={palette.brownishGrey} />
          </View>
        </Pressable>
      </View>
      {(isLoading || slides > 0) && enableLoader ? (
        <ContentSpinner />
      ) : childrenSwipeEnabled ? (
        <View {...swipe}>{children}</View>
      ) : (
        children
      )}
    </>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 40,
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderBottomColor: palette.warmGrey3,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: palette.white,
  },
  /** Down to the line of the bar, which the line under the chosen tab covers. */
  tabs: { flex: 1, marginLeft: 16, marginBottom: -1 },
  heading: { paddingVertical: 4 },
  arrow: { width: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
  folded: { transform: [{ rotate: '180deg' }] },
});
