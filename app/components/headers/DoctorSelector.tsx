import { StyleSheet, View } from 'react-native';
import { deferred } from '@/core/navigation/deferred';
import type { AppNavigation } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';

const SelectDoctorAccountBttn = deferred(
  // biome-ignore lint/style/noRestrictedImports: headers offer the home's own choice of doctors
  () => import('@/screens/dashboard/parts/SelectDoctorAccountBttn'),
  'SelectDoctorAccountBttn',
);

interface Props {
  isStaff?: boolean;
  navigation?: AppNavigation;
}

/** The doctor-account selector as headers show it; nothing in a clinic without doctor accounts. */
export function DoctorSelector({ isStaff, navigation }: Props) {
  const hasDoctors = useAppSelector(
    (state) => state.ClinicModuleReducer.allDoctorAccounts.length > 0,
  );
  if (!hasDoctors) return null;
  return (
    <View style={styles.frame}>
      <SelectDoctorAccountBttn isStaff={isStaff} navigation={navigation} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { borderWidth: 1, borderRadius: 25, borderColor: palette.primary },
});
