import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useInputInView } from './useInputInView';
import { usePageSides } from './usePageSides';

/** Cards below a header that stands still. Its end stays clear of the menu button. */
export function ScrollingPage({ children }: { children: ReactNode }) {
  const { showInput, scrollProps } = useInputInView();
  const sides = usePageSides();
  return (
    // The keyboard makes it lower, and that brings the focused field into view.
    <ScrollView
      {...scrollProps}
      contentContainerStyle={[styles.content, sides]}
      onLayout={showInput}
    >
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 16, paddingBottom: 100 },
});
