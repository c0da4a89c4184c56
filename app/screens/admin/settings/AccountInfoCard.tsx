import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Icon } from '@/components/Icon';
import { FailedLine } from '@/components/lists/FailedLine';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { Veil } from '@/components/Veil';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { checkNetInfo } from '@/core/notices/offline';
import { useActing } from '@/core/session/currentActing';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { useVeil } from '../parts/useVeil';
import { useDoctorProfile } from './useDoctorProfile';

const items = [
  { caption: 'Account Number', icon: 'credit-card-outline', field: 'bank_account_number' },
  { caption: 'Bank', icon: 'bank-outline', field: 'bank_account_name' },
  { caption: 'IFSC Code', icon: 'pound', field: 'bank_ifsc_code' },
] as const;

/** The account that payments go to. It is changed by the help desk, never here. */
export function AccountInfoCard({ navigation }: ScreenProps<'AccountInfoCard'>) {
  const { isTablet } = useWindowSize();
  const { isStaff } = useActing();
  const { profile, isLoading, hasFailed, reload } = useDoctorProfile();
  const isVeiled = useVeil(isLoading);
  useOnChange([], () => void checkNetInfo());
  const account = items.every(({ field }) => profile?.[field]) ? profile : undefined;

  return (
    <Screen>
      <UniversalNavigationHeader title="My Account Details" goBack={() => navigation.goBack()} />
      <View style={styles.fill}>
        <ScrollingPage>
          <Card style={styles.card}>
            <Text variant="header" accessibilityRole="header" text="Account Summary" />
            {/* Whose it is, for who works for several. */}
            {isStaff && profile && <Text text={camelCaseName(profile).name} />}
            <Divider />
            {hasFailed ? (
              <FailedLine text="The account details could not be loaded" onRetry={reload} />
            ) : (
              <View style={[styles.items, isTablet && styles.besideEachOther]}>
                {items.map(({ caption, icon, field }) => (
                  <View key={field} style={[styles.item, isTablet && styles.fill]}>
                    <View style={styles.circle}>
                      <Icon name={icon} size={20} />
                    </View>
                    <Fact caption={caption} value={account?.[field]} isStrong style={styles.fill} />
                  </View>
                ))}
              </View>
            )}
            <Button
              title=" Request Update "
              accessibilityLabel="Request Update"
              style={[styles.button, isTablet && styles.narrow]}
              onPress={() => openRoute(navigation, 'AccountUpdate')}
            />
          </Card>
        </ScrollingPage>
        {isVeiled && <Veil />}
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  card: { gap: 16, paddingTop: 16, paddingBottom: 16 },
  items: { gap: 16 },
  besideEachOther: { flexDirection: 'row' },
  item: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  circle: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: palette.lightPrimary1,
  },
  button: { marginTop: 8 },
  narrow: { alignSelf: 'flex-end', minWidth: 220 },
});
