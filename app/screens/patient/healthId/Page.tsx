import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { useInputInView } from '@/components/useInputInView';
import { usePageSides } from '@/components/usePageSides';
import { palette } from '@/core/theme';

interface Props {
  title?: string;
  goBack: () => void;
  children: ReactNode;
  /** Stays at the bottom. */
  footer?: ReactNode;
}

/** A page of the health ID. A touch beside its controls hides the keyboard. */
export function Page({
  title = 'Create Ayushman Bharat Health Account',
  goBack,
  children,
  footer,
}: Props) {
  const sides = usePageSides();
  const { scrollProps } = useInputInView();
  return (
    <Screen>
      <UniversalNavigationHeader title={title} goBack={goBack} />
      <ScrollView {...scrollProps} contentContainerStyle={[styles.content, sides]}>
        {children}
      </ScrollView>
      {footer && <View style={[styles.footer, sides]}>{footer}</View>}
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingVertical: 16 },
  footer: {
    gap: 12,
    paddingVertical: 12,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
