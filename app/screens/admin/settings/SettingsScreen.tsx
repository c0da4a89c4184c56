import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { MenuCard } from '@/components/lists/MenuCard';
import { MenuRow } from '@/components/lists/MenuRow';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import { Veil } from '@/components/Veil';
import { AppEventBus } from '@/core/eventBus';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { kLogout } from '@/core/session/logout';
import { staffAccessPermissions } from '@/core/session/permissions';
import { clearStorage } from '@/core/storage';
import { useAppSelector } from '@/core/store/hooks';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { deviceFacts } from '@/platform/device';
import type { DoctorProfileRecord } from '@/services/parsers';
import { env } from '@/services/settings';
import { useVeil } from '../parts/useVeil';
import { settingsRows } from './settingsRows';
import { useDoctorProfile } from './useDoctorProfile';

function logoutUser(): void {
  clearStorage();
  AppEventBus.emit(kLogout, true);
}

/** The back office of doctors and staff, and the place where they log out. */
export function SettingsScreen({ navigation, route }: ScreenProps<'SettingsScreen'>) {
  const { isStaff } = useActing();
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const { profile, isLoading, hasFailed } = useDoctorProfile({ when: !isStaff, withPicture: true });
  const isVeiled = useVeil(isLoading);
  const rows = settingsRows(clinic, staffAccessPermissions);

  return (
    <Screen showMenu currrentScene={route.name} onNavigate={navigation}>
      <UniversalNavigationHeader title="Settings" hideBack />
      {isVeiled ? (
        <Veil />
      ) : (
        <ScrollingPage>
          {!isStaff && clinic.isSingleClinic && (
            <ProfileCard profile={profile} hasFailed={hasFailed} />
          )}
          <MenuCard>
            {rows.map(({ title, icon, route: target, isAllowed }, index) => (
              <MenuRow
                key={target}
                title={title}
                icon={icon}
                disabled={!isAllowed}
                divider={index < rows.length - 1}
                onPress={() => openRoute(navigation, target)}
              />
            ))}
          </MenuCard>
          <MenuCard>
            <MenuRow title="Logout" icon="logout" endIcon={null} onPress={logoutUser} />
          </MenuCard>
          <Text
            variant="caption"
            style={styles.version}
            text={`App Version ${deviceFacts().appVersion}`}
          />
        </ScrollingPage>
      )}
    </Screen>
  );
}

function ProfileCard({
  profile,
  hasFailed,
}: {
  profile?: DoctorProfileRecord;
  hasFailed: boolean;
}) {
  const { name, initials } = camelCaseName(profile);
  const picture = profile?.profile_picture_url;
  return (
    <Card style={styles.profile}>
      <AvatarImage
        key={picture}
        size={45}
        fontSize={16}
        backgroundColor={palette.navyTwo}
        initials={picture ? initials : null}
        imageURL={picture ? `${env.imgpath}${picture}` : ''}
      />
      <View style={styles.names}>
        {name !== '' && <Text variant="header" text={name} />}
        <Text
          style={styles.lesser}
          text={hasFailed ? 'Your profile could not be loaded' : profile?.display_name}
        />
      </View>
    </Card>
  );
}

const styles = StyleSheet.create({
  profile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingTop: 16,
    paddingBottom: 16,
  },
  names: { flex: 1 },
  lesser: { color: palette.brownishGrey },
  version: { textAlign: 'center' },
});
