/*
 * Lays out a page with a header, a heading, a text and the caller's fields in a scrolling column.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { LoadingLayer } from './LoadingLayer';

interface Props {
  title: string;
  /** Without it the header has no arrow. */
  goBack?: () => void;
  /**
   * Stands in the page above the text and scrolls with it, unlike title, which is in the header.
   */
  heading: string;
  text: string;
  isLoading: boolean;
  children: ReactNode;
}

/** The page that the steps of the older way in share: what is wanted, and the fields for it. */
export function OlderPage({ title, goBack, heading, text, isLoading, children }: Props) {
  // The loading layer is the last child of the outer view and not of the scrolling part, so it
  // lies over the header as well and the back arrow can't be pressed while an answer is awaited.
  return (
    <View style={styles.screen}>
      <UniversalNavigationHeader title={title} goBack={goBack} hideBack={!goBack} />
      <Screen variant="scroll" backgroundColor={palette.white}>
        <View style={styles.page}>
          <Text accessibilityRole="header" style={styles.heading}>
            {heading}
          </Text>
          <Text style={styles.text}>{text}</Text>
          {children}
        </View>
      </Screen>
      <LoadingLayer isShown={isLoading} />
    </View>
  );
}

/**
 * The column fills a phone and stops at 480 in the middle of a wider screen.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: palette.white },
  page: { width: '100%', maxWidth: 480, alignSelf: 'center', padding: 24, paddingBottom: 40 },
  heading: { fontFamily: typography.secondary, fontSize: 20 },
  text: { marginTop: 6, marginBottom: 16, color: palette.brownishGrey },
});
