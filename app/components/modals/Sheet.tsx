import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Appear } from '@/components/Appear';
import { KeyboardAvoider } from '@/components/KeyboardAvoider';
import { useInputInView } from '@/components/useInputInView';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { CrossButton } from './CrossButton';

interface Props {
  children: ReactNode;
  onClose: () => void;
  /** A touch outside the panel; without it nothing happens. */
  onBackdropPress?: () => void;
  backdropStyle?: StyleProp<ViewStyle>;
  panelStyle?: StyleProp<ViewStyle>;
  slides?: boolean;
  /** Lets the content scroll where it is higher than the room above the keyboard; so with a footer. */
  scrolls?: boolean;
  /** The buttons: they stay at the bottom while the content scrolls. */
  footer?: ReactNode;
}

/**
 * What every bottom sheet of a system modal looks like: a backdrop, a cross, and a panel that never
 * leaves the window and stands above the keyboard.
 */
export function Sheet({
  children,
  onClose,
  onBackdropPress,
  backdropStyle,
  panelStyle,
  slides = true,
  footer,
  scrolls = footer !== undefined,
}: Props) {
  const { top, bottom } = useInsets();
  const { scrollProps } = useInputInView();
  return (
    <KeyboardAvoider style={[styles.backdrop, backdropStyle]}>
      {onBackdropPress && (
        <Pressable
          aria-hidden
          tabIndex={-1}
          style={StyleSheet.absoluteFill}
          onPress={onBackdropPress}
        />
      )}
      <Appear from={slides ? 'below' : 'place'} style={[styles.column, { paddingTop: top + 8 }]}>
        <CrossButton onPress={onClose} />
        <View style={[styles.panel, panelStyle]}>
          {scrolls ? (
            <ScrollView
              {...scrollProps}
              style={styles.scroll}
              contentContainerStyle={styles.scrolled}
            >
              {children}
            </ScrollView>
          ) : (
            children
          )}
          {footer ? <View style={styles.footer}>{footer}</View> : null}
          <View style={{ height: bottom }} />
        </View>
      </Appear>
    </KeyboardAvoider>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, width: '100%', justifyContent: 'flex-end' },
  column: { width: '100%', maxHeight: '100%' },
  panel: {
    width: '100%',
    flexShrink: 1,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  // The frame of a field in use reaches over the field's edge.
  scroll: { flexGrow: 0, flexShrink: 1, marginHorizontal: -8, marginVertical: -4 },
  scrolled: { paddingHorizontal: 8, paddingVertical: 4 },
  footer: { paddingTop: 16 },
});
