import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { emptyFunction } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  goBack?: () => void;
  hideBack?: boolean;
  info?: () => void;
  isNotShowInfo?: boolean;
  /** The step, such as "1/3". */
  stack?: string;
  hideCounter?: boolean;
  showRightView?: boolean;
  rightChild?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** The header row of a screen that is one step of several. */
export function NavigationHeader({
  title,
  goBack = emptyFunction,
  hideBack = false,
  info = emptyFunction,
  isNotShowInfo = false,
  stack,
  hideCounter = false,
  showRightView = false,
  rightChild,
  style,
}: Props) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.left}>
        {!hideBack && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Go back"
            onPress={() => goBack()}
            style={styles.back}
          >
            <Icon name="arrow-left" size={22} color={palette.black} />
          </Pressable>
        )}
        <Text
          variant="header"
          accessibilityRole="header"
          numberOfLines={2}
          style={[styles.title, hideBack && styles.titleFirst]}
        >
          {title}
        </Text>
        {!isNotShowInfo && (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Information"
            hitSlop={{ top: 12, bottom: 12, left: 2, right: 2 }}
            onPress={() => info()}
            style={styles.info}
          >
            <Icon name="information-outline" size={20} />
          </Pressable>
        )}
      </View>
      {!hideCounter && (
        <View style={styles.pill}>
          <Text variant="header" style={styles.stack}>
            {stack}
          </Text>
        </View>
      )}
      {showRightView && rightChild}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 54,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingRight: 20,
  },
  left: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  back: { height: 54, marginVertical: -4, paddingHorizontal: 20, justifyContent: 'center' },
  title: { flexShrink: 1, paddingVertical: 4 },
  titleFirst: { marginLeft: 20 },
  info: { paddingHorizontal: 10 },
  pill: { borderRadius: 30, paddingHorizontal: 10, backgroundColor: palette.primary },
  stack: { margin: 3, color: palette.white },
});
