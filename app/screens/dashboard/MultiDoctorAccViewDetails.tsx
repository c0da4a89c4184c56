import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { feesOf, periodsOf, phoneText, vacationText } from './accounts/accountDetails';
import { shownName } from './doctorAccount';
import { DoctorAvatar } from './parts/DoctorAvatar';

/** Everything that a clinic's patients ask about one of its accounts. */
export function MultiDoctorAccViewDetails({
  navigation,
  route,
}: ScreenProps<'MultiDoctorAccViewDetails'>) {
  const account = route.params.details;
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  const periods = periodsOf(account);
  const vacation = vacationText(account);
  return (
    <Screen backgroundColor={palette.warmGrey9}>
      <UniversalNavigationHeader title="View Details" goBack={() => navigation.goBack()} />
      <ScrollView contentContainerStyle={[styles.page, isTablet && styles.tabletPage]}>
        <Card style={styles.card}>
          <View style={styles.identity}>
            <DoctorAvatar doctor={account} size={35} />
            <View style={styles.names}>
              <Text variant="header">{shownName(account.dr_name)}</Text>
              <Text variant="caption">{account.specialization}</Text>
            </View>
          </View>
          <View style={styles.band}>
            <Heading text="Contact No." />
            <Line label="For Consultations : " value={phoneText(account.dr_phone_no ?? '')} />
            {account.dr_alternate_no ? (
              <Line label="Alternate No. : " value={phoneText(account.dr_alternate_no)} />
            ) : null}
          </View>
          {feesOf(account).map(({ title, rows }) => (
            <View key={title} style={styles.block}>
              <Heading text={title} />
              {rows.map(({ label, fee }) => (
                <View key={label} style={styles.fee}>
                  <Text>{label}</Text>
                  <Text variant="strong">{fee}</Text>
                </View>
              ))}
            </View>
          ))}
          <View style={styles.block}>
            <Heading text="Doctor Availability" />
            {periods.length === 0 && <Text>No Slots Available</Text>}
            {periods.map(({ dates, hours, days }, index) => (
              <View key={index} style={styles.period}>
                <Text variant="strong" style={styles.dates}>
                  {dates}
                </Text>
                <Text variant="strong" style={styles.hours}>
                  {hours}
                  <Text variant="caption">{days}</Text>
                </Text>
              </View>
            ))}
          </View>
          {vacation !== '' && (
            <View style={styles.vacation}>
              <Text variant="strong" style={styles.vacationLabel}>
                {'On Vacation : '}
              </Text>
              <Text variant="strong" style={styles.vacationDates}>
                {vacation}
              </Text>
            </View>
          )}
        </Card>
      </ScrollView>
    </Screen>
  );
}

const Heading = ({ text }: { text: string }) => (
  <Text variant="secondary" accessibilityRole="header" text={text} />
);

const Line = ({ label, value }: { label: string; value: string }) => (
  <Text>
    {label}
    <Text variant="strong">{value}</Text>
  </Text>
);

const styles = StyleSheet.create({
  page: { padding: 16, paddingBottom: 40 },
  tabletPage: { paddingHorizontal: 24 },
  card: { gap: 20, paddingTop: 16, paddingBottom: 16 },
  identity: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  band: {
    gap: 6,
    marginHorizontal: -16,
    paddingVertical: 12,
    paddingHorizontal: 16,
    backgroundColor: palette.warmGrey9,
  },
  block: { gap: 8 },
  fee: { flexDirection: 'row', justifyContent: 'space-between' },
  period: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.whiteTwo,
  },
  dates: {
    paddingVertical: 8,
    paddingHorizontal: 12,
    color: palette.navyTwo,
    backgroundColor: palette.lightPrimary1,
  },
  hours: { paddingVertical: 10, paddingHorizontal: 12 },
  vacation: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
  },
  vacationLabel: { flexShrink: 0, color: palette.red2 },
  vacationDates: { flexShrink: 1, textAlign: 'right', color: palette.red2 },
});
