import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Text } from '@/components/Text';
import { getDoctorProfileUrl } from '@/core/records/fileTypes';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import type { BookingDoctor } from '../records';

interface Props {
  doctor: BookingDoctor;
  size?: number;
  /** The lines under the name. */
  children?: ReactNode;
}

export const regNo = ({ medical_reg_no }: BookingDoctor) => `Reg No : ${medical_reg_no ?? ''}`;

export function DoctorLine({ doctor, size = 50, children }: Props) {
  const { name, initials } = camelCaseName(doctor);
  return (
    <View style={styles.row}>
      <AvatarImage
        size={size}
        fontSize={size < 50 ? 15 : 17}
        initials={initials}
        imageURL={getDoctorProfileUrl(doctor)}
        backgroundColor={palette.navyTwo}
      />
      <View style={styles.texts}>
        <Text variant="header" numberOfLines={1}>
          {name}
        </Text>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, justifyContent: 'center', gap: 2 },
});
