import { useCallback, useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { TabHeadings } from '@/components/tabs/TabHeadings';
import { useSwipe } from '@/components/tabs/useSwipe';
import { type Tab, useTabLine } from '@/components/tabs/useTabLine';
import { palette } from '@/core/theme';
import { useOnLaterChange } from '@/core/useOnChange';

/**
 * Two tabs whose content is a list of its own height. The owner places `headings`, and spreads
 * `swipe` on what a finger can push aside.
 */
export function useTabs(first: string, second: string) {
  const [tab, setTab] = useState<Tab>(0);
  const { line, slideTo } = useTabLine();
  const moveTo = useCallback((next: Tab) => {
    Keyboard.dismiss();
    setTab(next);
  }, []);
  // The headings may stand elsewhere in the other tab: a slide that began before would end with them.
  useOnLaterChange([tab], () => slideTo(tab));
  const swipe = useSwipe(
    () => moveTo(1),
    () => moveTo(0),
  );
  const headings = (
    <TabHeadings
      headings={[first, second]}
      selected={tab}
      line={line}
      onPress={moveTo}
      onSwipe={moveTo}
      style={styles.row}
      headingStyle={styles.heading}
    />
  );
  return { tab, moveTo, swipe, headings };
}

const styles = StyleSheet.create({
  row: { backgroundColor: palette.white },
  heading: {
    height: 40,
    justifyContent: 'center',
    borderBottomWidth: 1,
    borderBottomColor: palette.warmGrey3,
  },
});
