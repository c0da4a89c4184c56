import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title?: string;
  goBack?: () => void;
  hideBack?: boolean;
  /** Stands right after the title. */
  afterTitle?: ReactNode;
  /** Stands at the right end. */
  children?: ReactNode;
  arrowStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** An arrow and a title above a thin line. */
export function TitleBar({
  title,
  goBack,
  hideBack = false,
  afterTitle,
  children,
  arrowStyle = styles.arrow,
  titleStyle,
  style,
}: Props) {
  return (
    <View style={[styles.row, style]}>
      {!hideBack && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Go back"
          hitSlop={{ left: 10 }}
          style={({ pressed }) => [arrowStyle, styles.back, pressed && styles.pressed]}
          onPress={goBack}
        >
          <Icon name="arrow-left" size={22} color={palette.black} />
        </Pressable>
      )}
      <View style={[styles.middle, titleStyle]}>
        <Text variant="header" accessibilityRole="header" numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        {afterTitle}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  arrow: { padding: 20 },
  // Its room for a finger makes the bar no higher.
  back: { marginVertical: -8 },
  middle: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, paddingVertical: 4 },
  pressed: { opacity: 0.6 },
});
