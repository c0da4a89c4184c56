/*
 * Lays out the facts of an appointment card in rows of equal cells. The pieces are built once and
 * then placed in one of two arrangements, so phone and tablet can't differ in content. Only the
 * consultation is a component of its own, because its lines depend on whether a resource is
 * booked.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from '@/components/Badge';
import { Fact } from '@/components/Fact';
import { Text } from '@/components/Text';
import type { AppointmentCardModel } from '../cardModel/types';

/** When, with whom, what and how it is paid: two columns on a phone, three on a tablet. */
export const CardFacts = memo(function CardFacts({
  card,
  isTablet,
}: {
  /**
   * `memo` compares this by reference: a model changed in place would not be drawn again, so pass
   * a new one.
   */
  card: AppointmentCardModel;
  isTablet: boolean;
}) {
  const time = <Fact caption="Time" isStrong value={card.displayTime} style={styles.cell} />;
  // An empty colour is turned into undefined, so the badge sees it as not given.
  const status = (
    <Fact caption="Status" style={styles.cell}>
      <Badge
        text={card.appointment_status}
        color={card.statusBordercolor || undefined}
        tint={card.statusBGColor || undefined}
      />
    </Fact>
  );
  const doctor = (
    <Fact caption="Doctor Name" style={styles.cell}>
      <Text numberOfLines={2} style={styles.value}>
        {card.doctor_full_name}
      </Text>
    </Fact>
  );
  const payment = (
    <Fact caption="Payment Method" value={card.displayPaymentMethod} style={styles.cell} />
  );
  const walkIn = card.is_walkin ? <Badge text="Walk In" /> : null;

  // The last cell is drawn even without a walk-in badge. It keeps the second row at three columns,
  // in line with the first.
  if (isTablet) {
    return (
      <View style={styles.rows}>
        <View style={styles.row}>
          {time}
          {status}
          {doctor}
        </View>
        <View style={styles.row}>
          {payment}
          <Consultation card={card} />
          <View style={[styles.cell, styles.right]}>{walkIn}</View>
        </View>
      </View>
    );
  }
  // Here the walk-in wrapper is left out when there is no badge, and the consultation gets the
  // whole row.
  return (
    <View style={styles.rows}>
      <View style={styles.row}>
        {time}
        {status}
      </View>
      <View style={styles.row}>
        {doctor}
        {payment}
      </View>
      <View style={styles.row}>
        <Consultation card={card} />
        {walkIn && <View style={styles.right}>{walkIn}</View>}
      </View>
    </View>
  );
});

/** A resource is booked for its procedure alone. */
function Consultation({ card }: { card: AppointmentCardModel }) {
  const { consultation_type, procedure_name } = card.consult;
  // A resource yields a single line, so `lines[1]` is undefined and no second text is drawn. Other
  // bookings show the type first and the procedure below, unless the procedure is empty.
  const lines = card.isResource ? [procedure_name] : [consultation_type, procedure_name];
  // For a resource this stands above the procedure; otherwise it sits beside the consultation type
  // and wraps below it when space is short.
  const badge = card.custom_booking ? <Badge text="customised" /> : null;
  return (
    <Fact caption="Consultation" style={styles.cell}>
      {card.isResource && badge}
      <View style={styles.kind}>
        <Text style={styles.value}>{lines[0]}</Text>
        {!card.isResource && badge}
      </View>
      {lines[1] ? <Text style={styles.value}>{lines[1]}</Text> : null}
    </Fact>
  );
}

const styles = StyleSheet.create({
  rows: { gap: 8, marginTop: 10 },
  row: { flexDirection: 'row', gap: 12 },
  cell: { flex: 1 },
  right: { alignItems: 'flex-end', justifyContent: 'center' },
  value: { lineHeight: 18 },
  kind: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10, rowGap: 2 },
});
