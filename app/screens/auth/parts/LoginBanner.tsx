import { StyleSheet } from 'react-native';
import { DoctorArt } from '@/assets/art/DoctorArt';
import { PatientArt } from '@/assets/art/PatientArt';
import { PharmacistArt } from '@/assets/art/PharmacistArt';
import { useWindowSize } from '@/components/useWindowSize';
import { LoginImageWithNVR } from '@/components/views';
import { palette } from '@/core/theme';
import type { LoginSide } from '../findRole';
import { COLUMN_WIDTH } from './column';

const pictures = { doctor: DoctorArt, patient: PatientArt, pharmacist: PharmacistArt };

/** The brand and the role's picture, which stands on the lower edge. */
export function LoginBanner({ side, onBack }: { side: LoginSide; onBack: () => void }) {
  const Art = pictures[side];
  const { screenWidth, screenHeight, isTablet } = useWindowSize();
  // On a low phone the form needs the room.
  const phoneSize = Math.min(250, Math.max(160, Math.round(screenHeight * 0.3)));
  const size = isTablet ? 310 : phoneSize;
  // On a tablet the banner is no wider than the form below it.
  const margin = isTablet ? Math.max(0, (screenWidth - COLUMN_WIDTH) / 2) : 0;
  return (
    <LoginImageWithNVR
      showBack
      onPressBack={onBack}
      rightImageSource={<Art width={size} height={size} />}
      rightImageContainerStyle={styles.picture}
      leftImageStyle={styles.brand}
      containerStyle={[
        styles.band,
        { height: size + 30, paddingHorizontal: margin },
        side !== 'doctor' && styles[side],
      ]}
    />
  );
}

const styles = StyleSheet.create({
  band: { overflow: 'hidden' },
  patient: { backgroundColor: palette.NVRSageGreen },
  pharmacist: { backgroundColor: palette.lightPrimary1 },
  picture: { alignSelf: 'flex-end' },
  brand: { height: 'auto' },
});
