import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ActionBar } from '@/components/ActionBar';
import { Card } from '@/components/Card';
import { DateBox } from '@/components/DateBox';
import { FloatingMenu } from '@/components/FloatingMenu';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { camalize, camelCaseName } from '@/core/text';
import { palette } from '@/core/theme';
import { dateTimeFromDateTimeStr } from '@/core/time/dates';
import { getTime } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { Cell, Facts } from '../parts/Facts';
import { type CardButton, DashboardCardBttnItems, type UpcomingAppointment } from './buttons';
import { consultationLines, dayAndMonth } from './cardTexts';

type Handler = (appointment: UpcomingAppointment) => void;

export interface CardHandlers {
  joinCallBttnPressed: Handler;
  viewDetailsBttnPressed: Handler;
  uploadFileBttnPressed: Handler;
  rescheduleBttnPressed: Handler;
  cancelBttnPressed: Handler;
  timeExceedPressed: Handler;
}

const { joinCall, viewDetails, uploadFile, reschedule, cancel, more } = DashboardCardBttnItems;

const handlerOf: Partial<Record<CardButton['label'], keyof CardHandlers>> = {
  [joinCall]: 'joinCallBttnPressed',
  [viewDetails]: 'viewDetailsBttnPressed',
  [uploadFile]: 'uploadFileBttnPressed',
  [reschedule]: 'rescheduleBttnPressed',
  [cancel]: 'cancelBttnPressed',
};

const MOVED_BY_DOCTOR = 3;

/** An appointment to come. It draws the buttons that the record brings, and reports each press. */
export default memo(function UpcomingAppointmentCard({
  appointment,
  ...handlers
}: CardHandlers & { appointment: UpcomingAppointment }) {
  const { isTablet } = useWindowSize();
  // By id: a list hands one card from row to row.
  const [menuOf, setMenuOf] = useState<string>();
  const { id, bttnArr = [], ddArr = [], formatted_uhid, clinic_name } = appointment;
  const checkedIn = String(appointment.mark_check_in_time).trim();

  const action = ({ label, imgSrc }: CardButton) => ({
    label,
    icon: imgSrc,
    onPress: () => {
      setMenuOf(label === more ? id : undefined);
      const name = handlerOf[label];
      if (name) handlers[name](appointment);
    },
  });

  return (
    <Card>
      {Number(appointment.patient_approved) === MOVED_BY_DOCTOR && (
        <Text variant="action" style={styles.banner}>
          Appointment Rescheduled by Doctor
        </Text>
      )}
      <View style={styles.top}>
        <DateBox {...dayAndMonth(appointment.appointment_date)} />
        <View style={styles.names}>
          <Text variant="header" numberOfLines={1}>
            {camelCaseName(appointment).name.trim() || '_'}
          </Text>
          <Text variant="card">{`PATIENT: ${camalize(appointment.patient_name)}`}</Text>
          {formatted_uhid ? (
            <Text variant="card" numberOfLines={1} style={styles.lesser}>
              {`UHID:  ${formatted_uhid}`}
            </Text>
          ) : null}
        </View>
      </View>
      {checkedIn ? (
        <Facts>
          <Cell caption="Mark Check-In Date & Time" lines={dateTimeFromDateTimeStr(checkedIn)} />
          <Cell
            caption="Mark Check-In By"
            lines={[camalize(appointment.mark_check_in_by), appointment.mark_check_in_by_name]}
          />
        </Facts>
      ) : null}
      <Facts>
        <Cell caption="Time" spans="phone">
          <View style={styles.time}>
            <Text variant="header" numberOfLines={1}>
              {`${getTime(appointment.start_time)} - ${getTime(appointment.end_time)}`}
            </Text>
            {appointment.isExceed && (
              <Pressable
                accessibilityRole="button"
                accessibilityLabel="Time Exceeded"
                hitSlop={14}
                style={styles.marker}
                onPress={() => handlers.timeExceedPressed(appointment)}
              >
                <Text variant="action" style={styles.late}>
                  Time Exceeded
                </Text>
                <Icon name="information-outline" size={16} color={palette.red2} />
              </Pressable>
            )}
          </View>
        </Cell>
        <Cell caption="Consultation" lines={consultationLines(appointment)} />
        {clinic_name ? (
          <Cell
            caption="Clinic Details"
            lines={[camalize(clinic_name)]}
            note={appointment.clinic_locality || appointment.clinic_address}
          />
        ) : null}
      </Facts>
      {bttnArr.length > 0 && (
        <ActionBar
          actions={bttnArr.map(action)}
          leads={bttnArr[0].label === joinCall}
          style={styles.bar}
        />
      )}
      {menuOf === id && (
        <FloatingMenu
          label="More"
          entries={ddArr.map(action)}
          // Above the buttons.
          opensUp
          style={[styles.menu, { bottom: isTablet ? 60 : 72 }]}
          onClose={() => setMenuOf(undefined)}
        />
      )}
    </Card>
  );
});

const styles = StyleSheet.create({
  menu: { left: 8, right: 8 },
  banner: {
    marginTop: -12,
    marginBottom: 12,
    marginHorizontal: -16,
    paddingVertical: 6,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: palette.lightRed2,
    color: palette.red2,
    textAlign: 'center',
  },
  top: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  names: { flex: 1 },
  lesser: { color: palette.brownishGrey },
  time: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  marker: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  late: { color: palette.red2 },
  bar: { marginTop: 8 },
});
