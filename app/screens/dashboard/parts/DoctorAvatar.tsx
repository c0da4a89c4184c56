import type { StyleProp, ViewStyle } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { getDoctorProfileUrl } from '@/core/records/fileTypes';
import { palette } from '@/core/theme';
import type { ClinicDoctor } from '../clinicRecords';
import { getDoctorInitial } from '../doctorFacts';

interface Props {
  doctor: ClinicDoctor;
  size: number;
  /** Only the initial, also where there is a picture. */
  hidesPicture?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function DoctorAvatar({ doctor, size, hidesPicture = false, style }: Props) {
  return (
    <AvatarImage
      size={size}
      fontSize={size > 40 ? 17 : 14}
      initials={getDoctorInitial(doctor)}
      imageURL={hidesPicture ? undefined : getDoctorProfileUrl(doctor)}
      backgroundColor={palette.navyTwo}
      style={style}
    />
  );
}
