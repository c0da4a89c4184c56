import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { Card } from '@/components/Card';
import { DateBox } from '@/components/DateBox';
import { Divider } from '@/components/Divider';
import { Fact } from '@/components/Fact';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { getConsultationType } from '@/core/records/consultationLabels';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { indiaTime } from '@/core/time/india';
import { getTime, month_names_short, twoDigits } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { colorsOf, isEditable, isPending, type PendingAppointmentRow, phoneOf } from './logRules';

interface Props {
  row: PendingAppointmentRow;
  /** For those who work for several doctors. */
  showsDoctor: boolean;
  onDelete: (row: PendingAppointmentRow) => void;
  onEdit: (row: PendingAppointmentRow) => void;
}

export const LogCard = memo(function LogCard({ row, showsDoctor, onDelete, onEdit }: Props) {
  const date = row.appointment_date ? indiaTime(row.appointment_date) : undefined;
  const name = camalize(row.patient_name) || '-';
  const method = (
    <Fact
      caption="Payment Method"
      value={camalize(row.payment_method) || '-'}
      style={styles.fill}
    />
  );
  return (
    <View role="group" accessibilityLabel={name} style={styles.cell}>
      <Card style={styles.card}>
        <View style={styles.row}>
          <DateBox
            day={date ? twoDigits(date.day) : '-'}
            month={(date && month_names_short[date.month]) ?? ''}
            year={date?.year}
          />
          <View style={styles.fill}>
            <Text variant="strong" text={getTime(row.start_time)} />
            <Text variant="header" text={name} />
            <Text variant="card" style={styles.phone} text={phoneOf(row)} />
          </View>
        </View>
        <Divider />
        <View style={styles.row}>
          {showsDoctor ? (
            <Fact caption="Doctor Name" value={row.doctor_name || '-'} style={styles.fill} />
          ) : (
            method
          )}
          <Fact caption="Status" style={styles.fill}>
            <Badge text={row.status || '-'} {...colorsOf(row)} />
          </Fact>
        </View>
        <View style={styles.row}>
          <Fact
            caption="Procedure"
            value={camalize(getConsultationType(row)) || '-'}
            style={styles.fill}
          />
          {showsDoctor && method}
        </View>
        {isPending(row) && (
          <View style={styles.foot}>
            <Divider />
            <View style={styles.buttons}>
              <CardButton
                title="Delete"
                icon="delete-outline"
                color={palette.red2}
                onPress={() => onDelete(row)}
              />
              <View style={styles.between} />
              <CardButton
                title="Edit"
                icon="pencil-outline"
                color={palette.navyTwo}
                disabled={!isEditable(row)}
                onPress={() => onEdit(row)}
              />
            </View>
          </View>
        )}
      </Card>
    </View>
  );
});

interface CardButtonProps {
  title: string;
  icon: IconName;
  color: string;
  disabled?: boolean;
  onPress: () => void;
}

function CardButton({ title, icon, color, disabled, onPress }: CardButtonProps) {
  const shown = disabled ? palette.warmGrey12 : color;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      disabled={disabled}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name={icon} size={20} color={shown} />
      <Text variant="strong" style={{ color: shown }} text={title} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  cell: { flexGrow: 1, padding: 8 },
  card: { flexGrow: 1, gap: 8, paddingBottom: 12 },
  row: { flexDirection: 'row', gap: 12 },
  fill: { flex: 1 },
  phone: { color: palette.brownishGrey },
  foot: { marginTop: 'auto', marginBottom: -12 },
  buttons: { flexDirection: 'row', alignItems: 'center' },
  between: { width: 1, height: 24, backgroundColor: palette.whiteTwo },
  button: {
    flex: 1,
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
  },
  pressed: { opacity: 0.6 },
});
