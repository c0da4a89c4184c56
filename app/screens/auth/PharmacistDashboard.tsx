import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useWindowSize } from '@/components/useWindowSize';
import { ButtonWithRightArrow } from '@/components/views';
import { AppEventBus } from '@/core/eventBus';
import type { ScreenProps } from '@/core/navigation/navigate';
import { kLogout } from '@/core/session/logout';
import { palette } from '@/core/theme';
import { pharmacistProfile } from '@/services/accounts';

/** The pharmacist's home. */
export function PharmacistDashboard({
  route,
}: ScreenProps<'PharmacistDashboard' | 'PharmacistDashboardScreen'>) {
  const { screenHeight } = useWindowSize();
  const pharmacist_id = route.params?.pharmacistId;
  useEffect(() => {
    pharmacistProfile({ pharmacist_id }).catch(() => {});
  }, [pharmacist_id]);
  return (
    <View style={styles.page}>
      <ButtonWithRightArrow
        title="Logout"
        buttonStyle={[styles.button, { marginTop: screenHeight / 2 - 100 }]}
        onPress={() => AppEventBus.emit(kLogout, true)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: palette.appBackground },
  button: { minWidth: 160 },
});
