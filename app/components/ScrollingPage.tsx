import type { ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useInputInView } from './useInputInView';
import { usePageSides } from './usePageSides';

/** Cards below a header that stands still. Its end stays clear of the menu button. */
export function ScrollingPage({ children }: { children: ReactNode }) {
  const { scrollProps } = useInputInView();
  const sides = usePageSides();
  return (
    <ScrollView {...scrollProps} contentContainerStyle={[styles.content, sides]}>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingTop: 16, paddingBottom: 100 },
});
