import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionBar } from '@/components/ActionBar';
import { Card } from '@/components/Card';
import { DateBox } from '@/components/DateBox';
import { Divider } from '@/components/Divider';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { ShowMoreText } from '@/components/tabs/ShowMoreText';
import { camalize, toTitleCase } from '@/core/text';
import { palette } from '@/core/theme';
import { getTimePlusDuration } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { type CardButton, cardButtons } from '../cards/buttons';
import { dayAndMonth } from '../cards/cardTexts';
import { Cell, Facts } from '../parts/Facts';
import type { PastAppointment } from '../records';
import { doctorLine, offersFollowUp } from './checkupRules';

export type CheckupAction = CardButton['label'] | 'Book Follow up';

interface Props {
  visit: PastAppointment;
  onAction: (action: CheckupAction, visit: PastAppointment) => void;
}

const buttons = cardButtons('viewDetails', 'prescription', 'uploadFile');

export const CheckupCard = memo(function CheckupCard({ visit, onAction }: Props) {
  const { appointment_start_date_time, appointment_start_time, formatted_uhid } = visit;
  const start = getTimePlusDuration(
    appointment_start_date_time ?? '',
    appointment_start_time ?? '',
    undefined,
    true,
  );
  const names = visit.all_consultation_procedure_names?.join(', ');
  return (
    <Card>
      <View style={styles.top}>
        <DateBox {...dayAndMonth(visit.appointment_date)} />
        <View style={styles.names}>
          <Text variant="header">{start.toUpperCase()}</Text>
          <Text variant="strong">{camalize(doctorLine(visit))}</Text>
        </View>
      </View>
      <Divider style={styles.divider} />
      <Facts>
        <Cell
          caption="Patient"
          lines={[camalize(visit.patient_name)]}
          spans={formatted_uhid ? 'phone' : undefined}
        />
        {formatted_uhid ? <Cell caption="UHID" lines={[formatted_uhid]} /> : null}
        <Cell
          caption="Clinic Details"
          lines={[camalize(visit.clinic_name || 'My Clinic')]}
          note={visit.clinic_locality}
        />
      </Facts>
      <Facts>
        <Cell caption="Consultation" lines={[toTitleCase(visit.appointment_type)]} />
        {offersFollowUp(visit) && (
          <Cell>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel="Book Follow up"
              hitSlop={5}
              style={styles.followUp}
              onPress={() => onAction('Book Follow up', visit)}
            >
              <Icon name="calendar-plus-outline" size={20} />
              <Text variant="strong" style={styles.link}>
                Book Follow up
              </Text>
            </Pressable>
          </Cell>
        )}
      </Facts>
      {names ? <ShowMoreText numberOfLines={3}>{names}</ShowMoreText> : null}
      <ActionBar
        actions={buttons.map(({ label, imgSrc }) => ({
          label,
          icon: imgSrc,
          onPress: () => onAction(label, visit),
        }))}
        style={styles.bar}
      />
    </Card>
  );
});

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  divider: { marginTop: 12 },
  followUp: { minHeight: 34, flexDirection: 'row', alignItems: 'center', gap: 6 },
  link: { flexShrink: 1, color: palette.navyTwo, textDecorationLine: 'underline' },
  bar: { marginTop: 8 },
});
