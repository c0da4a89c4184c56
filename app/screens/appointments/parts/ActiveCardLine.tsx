/*
 * Draws a folded consultation as a single row: the patient, one round button for each call on
 * offer, and a chevron. The parent decides which calls there are and what they do; this code only
 * looks up their appearance and reports touches. It keeps no state, so folding and unfolding is up
 * to whoever handles `onUnfold`.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { cardShadow } from '@/components/Card';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { CallKind } from '../activeCardRules';

/**
 * Being a Record over CallKind, this table fails to compile when a new kind is given no look.
 * 'video' and 'rejoin' share icon and colours, so on this row only the spoken label tells them
 * apart.
 */
const looks: Record<CallKind, { label: string; icon: IconName; fill: string; color: string }> = {
  video: { label: 'Join Video', icon: 'video', fill: palette.primary, color: palette.navyTwo },
  rejoin: { label: 'Rejoin Call', icon: 'video', fill: palette.primary, color: palette.navyTwo },
  audio: { label: 'Join Audio', icon: 'phone', fill: palette.white, color: palette.navyTwo },
  endcall: { label: 'End Call', icon: 'phone-hangup', fill: palette.red2, color: palette.white },
};

interface Props {
  name: string;
  /**
   * Drawn in the order given. The kind is also the React key, so it must not occur twice.
   */
  calls: CallKind[];
  onCall: (kind: CallKind) => void;
  onUnfold: () => void;
}

/** The folded consultation: one row, which unfolds wherever it is touched. */
export function ActiveCardLine({ name, calls, onCall, onUnfold }: Props) {
  // The chevron is hidden from screen readers because the patient area already offers the same
  // unfolding under a label of its own.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Unfold Consultation"
        style={styles.patient}
        onPress={onUnfold}
      >
        <AvatarImage initials={name.charAt(0)} size={32} fontSize={20} />
        <View style={styles.texts}>
          <Text style={styles.caption}>Patient Name</Text>
          <Text numberOfLines={1} style={styles.name}>
            {camalize(name)}
          </Text>
        </View>
      </Pressable>
      {calls.map((kind) => {
        // The label isn't drawn; it is there for accessibility alone.
        const { label, icon, fill, color } = looks[kind];
        // The audio button is filled white like the row itself, so it needs the outline to stand
        // out.
        return (
          <Pressable
            key={kind}
            accessibilityRole="button"
            accessibilityLabel={label}
            hitSlop={6}
            style={({ pressed }) => [
              styles.call,
              { backgroundColor: fill },
              kind === 'audio' && styles.outlined,
              pressed && styles.pressed,
            ]}
            onPress={() => onCall(kind)}
          >
            <Icon name={icon} size={18} color={color} />
          </Pressable>
        );
      })}
      <Pressable aria-hidden hitSlop={10} onPress={onUnfold}>
        <Icon name="chevron-down" color={palette.brownishGrey} />
      </Pressable>
    </View>
  );
}

/**
 * A call button of 32 with a hitSlop of 6 on each side can be touched over 44. The gap of 12 is
 * just twice that slop, so neighbouring call buttons meet without overlapping.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    borderRadius: 12,
    backgroundColor: palette.white,
    boxShadow: cardShadow,
  },
  patient: { flex: 1, minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 10 },
  texts: { flex: 1 },
  caption: { fontSize: 12, color: palette.brownishGrey },
  name: { fontFamily: typography.secondary },
  call: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
  },
  outlined: { borderWidth: 1.5, borderColor: palette.primary },
  pressed: { opacity: 0.6 },
});
