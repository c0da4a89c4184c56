import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ClinicDoctor } from '../clinicRecords';
import { getDoctorName, getDoctorPhoneNumber } from '../doctorFacts';
import { DoctorAvatar } from './DoctorAvatar';

interface RowProps {
  isSelected: boolean;
  onPress: () => void;
}

export function DoctorRow({ doctor, ...row }: RowProps & { doctor: ClinicDoctor }) {
  const name = getDoctorName(doctor);
  return (
    <Row {...row} label={name} avatar={<DoctorAvatar doctor={doctor} size={45} />}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.phone}>{getDoctorPhoneNumber(doctor)}</Text>
    </Row>
  );
}

export function SelectAllRow(row: RowProps) {
  const avatar = (
    <View style={[styles.circle, styles.all]}>
      <Text style={styles.allText}>ALL</Text>
    </View>
  );
  return (
    <Row {...row} label="Select All" avatar={avatar}>
      <Text style={styles.name}>Select All</Text>
    </Row>
  );
}

function Row({
  label,
  avatar,
  isSelected,
  onPress,
  children,
}: RowProps & { label: string; avatar: ReactNode; children: ReactNode }) {
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={isSelected}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      {isSelected ? (
        <View style={[styles.circle, styles.ticked]}>
          <Icon name="check" size={26} color={palette.navyTwo} />
        </View>
      ) : (
        avatar
      )}
      <View style={styles.texts}>{children}</View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  // Half of the 30 points between two rows belongs to each, so that there is more to touch.
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingVertical: 15,
    paddingHorizontal: 20,
  },
  pressed: { backgroundColor: palette.warmGrey9 },
  circle: {
    width: 45,
    height: 45,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
  },
  ticked: { backgroundColor: palette.primary },
  all: { backgroundColor: palette.lightPrimary1 },
  allText: { fontFamily: typography.secondary, color: palette.navyTwo },
  texts: { flex: 1, gap: 2 },
  name: { fontFamily: typography.secondary, fontSize: 17 },
  phone: { color: palette.brownishGrey },
});
