import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';
import { useWindowSize } from './useWindowSize';

export interface CardAction {
  icon: IconName;
  label: string;
  onPress: () => void;
  /** How long the action can still be used. */
  timeLimit?: string;
  isDisabled?: boolean;
}

interface Props {
  actions: readonly CardAction[];
  /** The first action moves things on and stands out. */
  leads?: boolean;
  /** Icons beside the labels; tablets show them so wherever there is room. */
  isOneLine?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** What an icon beside its label takes. */
const ROOM_FOR_ONE_LINE = 180;

/** The dark bar at the end of a card. */
export function ActionBar({ actions, leads = false, isOneLine = false, style }: Props) {
  const { isTablet } = useWindowSize();
  const [width, setWidth] = useState(Number.POSITIVE_INFINITY);
  const isWide = isTablet && width / actions.length >= ROOM_FOR_ONE_LINE;
  const isFlat = isOneLine || isWide;
  // On a small phone the columns with a time limit take what their two lines need from the others.
  const givesRoom = actions.length === 3 && actions.some(({ timeLimit }) => !timeLimit);
  return (
    <View
      style={[styles.bar, isFlat && styles.flatBar, isWide && styles.wideBar, style]}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
    >
      {actions.map(({ icon, label, onPress, timeLimit, isDisabled = false }, index) => {
        const isLeading = leads && index === 0;
        const followsNote = Boolean(timeLimit && actions[index - 1]?.timeLimit);
        return (
          <Pressable
            key={label}
            accessibilityRole="button"
            accessibilityLabel={label}
            disabled={isDisabled}
            style={({ pressed }) => [
              styles.action,
              isFlat && styles.flatAction,
              givesRoom && timeLimit ? styles.limited : null,
              ((isOneLine && index > 0) || followsNote) && styles.line,
              (pressed || isDisabled) && styles.dim,
            ]}
            onPress={onPress}
          >
            <View style={[styles.icon, isFlat && styles.flatIcon, isLeading && styles.leading]}>
              <Icon name={icon} size={20} color={isLeading ? palette.navyTwo : palette.white} />
            </View>
            <View style={styles.texts}>
              <Text numberOfLines={2} style={[styles.label, isFlat && styles.flatLabel]}>
                {label}
              </Text>
              {timeLimit ? <Text style={styles.limit}>{timeLimit}</Text> : null}
            </View>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 60,
    flexDirection: 'row',
    marginTop: 12,
    // Wider than the card's content: 8 points from the card's edges.
    marginHorizontal: -8,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: palette.navyTwo,
  },
  flatBar: { minHeight: 44, paddingVertical: 0 },
  wideBar: { minHeight: 48 },
  action: { flex: 1, alignItems: 'center' },
  // Not by a least width: a phone lets such columns grow from there, and squeezes the others.
  limited: { flex: 1.37 },
  flatAction: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  line: { borderLeftWidth: 1, borderLeftColor: '#ffffff33' },
  dim: { opacity: 0.6 },
  icon: { width: 44, height: 28, alignItems: 'center', justifyContent: 'center', borderRadius: 14 },
  flatIcon: { width: 24 },
  leading: { width: 44, backgroundColor: palette.primary },
  texts: { flexShrink: 1, alignItems: 'center' },
  label: {
    marginTop: 2,
    fontSize: 12,
    fontFamily: typography.secondary,
    color: palette.primary,
    textAlign: 'center',
  },
  flatLabel: { marginTop: 0, fontSize: 14 },
  limit: {
    // Two even lines, also where one long one would nearly fit.
    maxWidth: 146,
    paddingHorizontal: 3,
    fontSize: 12,
    lineHeight: 15,
    color: palette.lightRed,
    textAlign: 'center',
  },
});
