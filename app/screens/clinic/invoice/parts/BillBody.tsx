/*
 * Lays out a page as a fixed sentence, a scrolling middle and an optional bar at the bottom. The
 * scroll view takes its props from useInputInView, and dragging it closes the keyboard.
 */
import { type ReactNode, type Ref, useImperativeHandle } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { BOTTOM_BAR_HEIGHT, BottomBar } from '@/components/BottomBar';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { Text } from '@/components/Text';
import { useInputInView } from '@/components/useInputInView';
import { useWindowSize } from '@/components/useWindowSize';
import { pageTouches } from '@/platform/touchWhileTyping';

interface Props {
  /** A sentence that stays above what scrolls. */
  lead?: string;
  /** What stays below it. */
  bar?: ReactNode;
  children: ReactNode;
  scrollRef?: Ref<ScrollView>;
}

/** The page of the invoice and of its procedure editor. */
export function BillBody({ lead, bar, children, scrollRef }: Props) {
  const { isTablet } = useWindowSize();
  const { scrollProps } = useInputInView();
  // The scroll view's own ref belongs to useInputInView, so the caller's ref is pointed at the
  // same view here. Passing scrollRef to the scroll view directly would displace the hook's ref.
  useImperativeHandle(scrollRef, () => scrollProps.ref.current as ScrollView);
  useKeepSnackbarAbove(BOTTOM_BAR_HEIGHT);
  // Shared by the sentence, the content and the bar, so that their edges line up.
  const sides = { paddingHorizontal: isTablet ? 24 : 16 };
  return (
    <>
      {lead && <Text variant="caption" style={[styles.lead, sides]} text={lead} />}
      <ScrollView {...scrollProps} style={styles.scroll} onScrollBeginDrag={Keyboard.dismiss}>
        <View {...pageTouches} style={[styles.content, sides, !!lead && styles.belowLead]}>
          {children}
        </View>
      </ScrollView>
      {bar && <BottomBar style={[styles.bar, sides]}>{bar}</BottomBar>}
    </>
  );
}

const styles = StyleSheet.create({
  lead: { paddingTop: 12, paddingBottom: 8 },
  scroll: { flex: 1 },
  content: { gap: 16, paddingVertical: 16 },
  belowLead: { paddingTop: 4 },
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 12 },
});
