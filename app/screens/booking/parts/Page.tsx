import type { ReactNode } from 'react';
import { StatusBar, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Card } from '@/components/Card';
import { NavigationHeader } from '@/components/headers/NavigationHeader';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

interface Props {
  title: string;
  /** Of the three steps. */
  step?: 1 | 2 | 3;
  goBack: () => void;
  children: ReactNode;
  /** Dialogs: they lie over the header too, and nothing scrolls beneath them. */
  overlays?: ReactNode;
  /** Any touch of the page. */
  onTouch?: () => void;
}

/** A page of the booking: the header stays, the cards scroll. */
export function Page({ title, step, goBack, children, overlays, onTouch }: Props) {
  const { isTablet } = useWindowSize();
  const { left, right } = useInsets();
  const touched = () => {
    onTouch?.();
    return false;
  };
  return (
    <View style={styles.page} onStartShouldSetResponder={touched}>
      <StatusBar barStyle="light-content" backgroundColor={palette.primary} />
      <View style={[styles.header, { paddingLeft: left, paddingRight: right }]}>
        {step ? (
          <NavigationHeader
            title={title}
            stack={`${step}/3`}
            isNotShowInfo
            goBack={goBack}
            style={styles.stepHeader}
          />
        ) : (
          <UniversalNavigationHeader title={title} goBack={goBack} />
        )}
      </View>
      <Screen variant="scroll" style={[styles.content, isTablet && styles.wide]}>
        {step && <Text style={styles.line}>Add personal information about patient</Text>}
        {children}
      </Screen>
      {overlays}
    </View>
  );
}

interface PanelProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A card whose rows stand evenly apart. */
export function Panel({ children, style }: PanelProps) {
  return <Card style={[styles.panel, style]}>{children}</Card>;
}

export function Heading({ text }: { text: string }) {
  return <Text variant="secondary" accessibilityRole="header" text={text} />;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  header: { backgroundColor: palette.white },
  stepHeader: { height: 60, borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  content: { gap: 12, padding: 16, paddingBottom: 24 },
  wide: { paddingHorizontal: 24 },
  line: { color: palette.brownishGrey },
  panel: { gap: 12, paddingTop: 16, paddingBottom: 16 },
});
