/*
 * Draws the upper part of an unfolded consultation: a row with its time and duration, and below it
 * the patient with the kind of consultation. The texts are worked out by the active card rules
 * from the appointment; this code only lays them out. Folding and calling are handed to the parent
 * through the two callbacks, and no state is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { AppointmentRecord } from '@/services/parsers';
import { activeCardKind, activeCardTimes } from '../activeCardRules';

interface Props {
  /**
   * Any field may be missing, so each one read here needs a fallback or a rule that copes without
   * it.
   */
  appointment: Partial<AppointmentRecord>;
  onFold: () => void;
  onCallPatient: () => void;
}

/** When it takes place, and with whom. */
export function ActiveCardPatient({ appointment, onFold, onCallPatient }: Props) {
  // The clock is read anew at every draw, so the texts are as current as the last one. A parent
  // that wants them to follow the time has to draw this again.
  const { line, duration } = activeCardTimes(appointment, new Date());
  // A missing name becomes an empty text, since `charAt` below would throw on undefined.
  const name = appointment.patient_name ?? '';
  return (
    <>
      <View style={styles.row}>
        <Icon name="clock-outline" size={20} />
        <Text style={styles.times}>
          {`${line}  `}
          <Text style={styles.duration}>{duration}</Text>
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Fold Consultation"
          hitSlop={10}
          onPress={onFold}
        >
          <Icon name="chevron-up" color={palette.brownishGrey} />
        </Pressable>
      </View>
      <View style={[styles.row, styles.patient]}>
        <AvatarImage initials={name.charAt(0)} size={46} fontSize={30} />
        <View style={styles.texts}>
          <Text style={styles.caption}>Patient Name</Text>
          <Text style={styles.name}>{camalize(name)}</Text>
          <Text style={styles.kind}>{activeCardKind(appointment)}</Text>
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Call Patient"
          hitSlop={4}
          style={({ pressed }) => [styles.call, pressed && styles.pressed]}
          onPress={onCallPatient}
        >
          <Icon name="phone" size={20} />
        </Pressable>
      </View>
    </>
  );
}

/**
 * The call button measures 40, and its hitSlop of 4 on each side makes 48 to touch.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  times: { flex: 1, fontFamily: typography.secondary },
  duration: { color: palette.brownishGrey },
  patient: { gap: 12, marginTop: 12 },
  texts: { flex: 1 },
  caption: { fontSize: 12, color: palette.brownishGrey },
  name: { fontSize: 17, fontFamily: typography.secondary },
  kind: { lineHeight: 18 },
  call: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: palette.lightPrimary1,
  },
  pressed: { opacity: 0.6 },
});
