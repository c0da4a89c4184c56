import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { isGestureEnabled } from '@/core/device';
import { palette, typography } from '@/core/theme';
import { Sheet } from './Sheet';
import { SystemModal } from './SystemModal';

interface Props {
  headingText?: string;
  subHeadingText?: ReactNode;
  boldtext?: string;
  boldtexting?: string;
  boldtextingStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  close: () => void;
}

/** A piece of information that slides up from the bottom; shown while it is rendered. */
export function SlideUpAlert({
  headingText,
  subHeadingText,
  boldtext,
  boldtexting,
  boldtextingStyle,
  containerStyle,
  close,
}: Props) {
  return (
    <SystemModal
      animationType="fade"
      onRequestClose={close}
      accessibilityLabel={headingText || 'Information'}
    >
      <Sheet
        scrolls
        onClose={close}
        backdropStyle={styles.backdrop}
        panelStyle={[styles.panel, { paddingBottom: isGestureEnabled ? 20 : 30 }, containerStyle]}
      >
        {headingText ? <Text style={styles.heading}>{headingText}</Text> : null}
        <Text>{subHeadingText}</Text>
        {boldtext ? <Text style={styles.bold}>{boldtext} </Text> : null}
        {boldtexting ? <Text style={[boldtextingStyle, styles.plain]}>{boldtexting} </Text> : null}
      </Sheet>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: palette.semiTransparent },
  panel: {
    paddingTop: 20,
    paddingHorizontal: 15,
  },
  heading: { marginBottom: 15, fontFamily: typography.secondary, fontSize: 20 },
  bold: { fontFamily: typography.secondary, textAlign: 'center' },
  plain: { fontFamily: typography.primary, fontSize: 15 },
});
