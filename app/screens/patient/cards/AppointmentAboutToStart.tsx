import { StyleSheet, View } from 'react-native';
import { AvatarImage } from '@/components/AvatarImage';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { getConsultationType } from '@/core/records/consultationLabels';
import { camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { getTimeDurations } from '@/core/time/times';
import { activeCardTimes, type CallKind } from '@/screens/appointments/activeCardRules';
import type { AppointmentRecord } from '@/services/parsers';
import { isInClinic } from './buttons';
import { capitalised } from './cardTexts';

interface Props {
  appointment: AppointmentRecord;
  navigateToCall: (kind: CallKind) => void;
}

interface CallButton {
  kind: CallKind;
  title: string;
  icon?: IconName;
  isQuiet?: boolean;
}

const beforeMeeting: CallButton[] = [
  { kind: 'video', title: 'Join with Video', icon: 'video' },
  { kind: 'audio', title: 'Join with Audio', icon: 'phone', isQuiet: true },
];
const duringMeeting: CallButton[] = [
  { kind: 'endcall', title: 'End Call', isQuiet: true },
  { kind: 'rejoin', title: 'Rejoin Call' },
];

/** The appointment that is about to start, or under way. */
export function AppointmentAboutToStart({ appointment, navigateToCall }: Props) {
  const { patient_name, start_time, end_time, appointment_type } = appointment;
  const isRunning = Number(appointment.meeting_status) === 1;
  const duration = start_time && end_time ? getTimeDurations(start_time, end_time) : '';
  const isNarrow = useWindowSize().screenWidth < 380;
  return (
    <Card style={styles.card}>
      {isRunning && (
        <>
          <View style={styles.line}>
            <Text variant="strong">Call Status:</Text>
            <Text variant="action" style={styles.chip}>
              In-Progress
            </Text>
          </View>
          <Divider />
        </>
      )}
      <View style={styles.line}>
        <Icon name="clock-outline" size={20} />
        <Text variant="secondary" numberOfLines={2} style={styles.wide}>
          {activeCardTimes(appointment, new Date()).line}
        </Text>
        <Text style={styles.lesser}>{duration.toLowerCase()}</Text>
      </View>
      <View style={styles.who}>
        <AvatarImage size={46} initials={patient_name.charAt(0)} />
        <View style={styles.wide}>
          <Text variant="header">{camelCaseName(appointment).name}</Text>
          <Text>{`Patient: ${patient_name}`}</Text>
          <Text numberOfLines={1}>
            {capitalised(appointment_type) !== 'Instant' && `${capitalised(appointment_type)} : `}
            <Text variant="caption" style={styles.kind}>
              {capitalised(getConsultationType(appointment))}
            </Text>
          </Text>
        </View>
      </View>
      {!isInClinic(appointment) && (
        <>
          {isRunning && <Divider />}
          <View style={styles.buttons}>
            {(isRunning ? duringMeeting : beforeMeeting).map(({ kind, title, icon, isQuiet }) => (
              <Button
                key={kind}
                title={title}
                icon={icon}
                iconStyle={isNarrow && styles.narrowIcon}
                style={[styles.button, isQuiet && styles.quiet]}
                textStyle={[{ fontSize: isNarrow ? 14 : 15 }, isQuiet && styles.quietText]}
                onPress={() => navigateToCall(kind)}
              />
            ))}
          </View>
        </>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingTop: 16, paddingBottom: 16 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  chip: {
    paddingVertical: 3,
    paddingHorizontal: 10,
    borderRadius: 11,
    overflow: 'hidden',
    backgroundColor: palette.indicator,
    color: palette.white,
  },
  wide: { flex: 1 },
  lesser: { color: palette.brownishGrey },
  who: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  kind: { color: palette.black },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 4 },
  button: { flex: 1, height: 44, paddingHorizontal: 8 },
  narrowIcon: { marginLeft: -4, marginRight: -4 },
  quiet: { borderWidth: 1, borderColor: palette.warmGrey16, backgroundColor: palette.white },
  quietText: { color: palette.primary },
});
