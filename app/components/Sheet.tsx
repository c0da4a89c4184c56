import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../core/theme';
import { Appear } from './Appear';
import { CrossButton } from './CrossButton';
import { KeyboardAvoider } from './KeyboardAvoider';
import { useInsets } from './useInsets';

interface Props {
  children: ReactNode;
  onClose: () => void;
  backdropStyle?: StyleProp<ViewStyle>;
  panelStyle?: StyleProp<ViewStyle>;
  slides?: boolean;
}

/**
 * What every bottom sheet of a system modal looks like: a backdrop, a cross, and a panel that never
 * leaves the window and stands above the keyboard.
 */
export function Sheet({ children, onClose, backdropStyle, panelStyle, slides = true }: Props) {
  const { top, bottom } = useInsets();
  return (
    <KeyboardAvoider style={[styles.backdrop, backdropStyle]}>
      <Appear from={slides ? 'below' : 'place'} style={[styles.column, { paddingTop: top + 8 }]}>
        <CrossButton onPress={onClose} />
        <View style={[styles.panel, panelStyle]}>
          {children}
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
});
