/*
 * Asks for the reason of a cancellation and offers the buttons to confirm or drop it. The form
 * holds no state: the chosen index and the typed text come in as props, and each change goes back
 * through a callback. The list of reasons, the test for "other" and the length limit come from the
 * cancellation rules, so they can change there without touching the layout. Form and buttons are
 * separate components, and their parent ties them together.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DropDownInput } from '@/components/form/DropDownInput';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import { env } from '@/services/settings';
import { cancellationReasons, isOther, OTHER_REASON_LIMIT } from '../cancellation';

interface Props {
  /** Rupees; -1 when there is nothing to say about a refund. */
  refund: number;
  /**
   * An index into `cancellationReasons`. A negative one means that nothing is chosen yet, and the
   * field then shows its own name in gray.
   */
  reason: number;
  /**
   * Never cleared here: when another reason is picked, the text stays visible in the locked field.
   * Whoever uses it has to check that the reason still is "other".
   */
  otherReason: string;
  onReason: (index: number) => void;
  onOtherReason: (text: string) => void;
}

export function CancellationForm(props: Props) {
  const { refund, reason, otherReason, onReason, onOtherReason } = props;
  // Opens the text field. Without it the field is locked and gray, and the counter stays
  // uncoloured even if text is left over.
  const hasOther = isOther(reason);
  // A refund of 0 is still something to say: 0 > -1, so the text reads "Rs. 0". Only -1 or less
  // brings the plain question.
  return (
    <View>
      <View style={styles.circle}>
        <Icon name="calendar-remove-outline" size={40} />
      </View>
      <Text accessibilityRole="header" style={styles.title}>
        {'Do you really want to cancel\nthe Appointment?'}
      </Text>
      {refund > -1 ? (
        <Text style={styles.text}>
          {`On cancellation, your patient will be refunded Rs. ${refund}\nAmount will be refunded only if you cancel 3 hours\nbefore the consultation. In case of any query,\nplease contact our team at `}
          <Text style={styles.highlighted}>{`${env.supportPhoneNumber}.`}</Text>
        </Text>
      ) : (
        <Text style={styles.text}>
          {'Can you tell us more why you are\ncancelling this Appointment'}
        </Text>
      )}
      <View style={styles.reason}>
        <DropDownInput
          accessibilityLabel="Cancellation Reason"
          data={cancellationReasons}
          selectedIndex={reason}
          value={cancellationReasons[reason] ?? 'Cancellation Reason'}
          valueStyle={reason < 0 && styles.gray}
          listStyle={styles.reasons}
          onPress={onReason}
        />
      </View>
      <Text style={[styles.label, !hasOther && styles.gray]}>Other Reason</Text>
      <TextInput
        accessibilityLabel="Other Reason"
        multiline
        editable={hasOther}
        value={otherReason}
        maxLength={OTHER_REASON_LIMIT}
        placeholder="Enter your reason here"
        placeholderTextColor={palette.warmGrey}
        style={[styles.input, !hasOther && styles.closed]}
        onChangeText={onOtherReason}
      />
      <Text style={[styles.counter, hasOther && otherReason !== '' && styles.counting]}>
        {`Character limit: ${OTHER_REASON_LIMIT - otherReason.length} Of ${OTHER_REASON_LIMIT}`}
      </Text>
    </View>
  );
}

/**
 * Neither button knows what was chosen, and "Yes" can be pressed at any time. Whatever must hold
 * before cancelling is for the handler of `onConfirm` to check.
 */
export function CancellationButtons(props: { onConfirm: () => void; onClose: () => void }) {
  return (
    <View style={styles.buttons}>
      <Button title="Yes" style={styles.button} onPress={props.onConfirm} />
      <Button variant="secondary" title="No" style={styles.button} onPress={props.onClose} />
    </View>
  );
}

/**
 * In `reason`, the fixed height keeps the fields below in place when the list opens, and the
 * zIndex lifts that list above them; as later siblings they would otherwise be drawn over it.
 */
const styles = StyleSheet.create({
  circle: {
    width: 80,
    height: 80,
    marginTop: 8,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: palette.lightPrimary1,
  },
  title: { marginTop: 15, fontSize: 20, fontFamily: typography.secondary, textAlign: 'center' },
  text: { marginTop: 12, textAlign: 'center' },
  highlighted: { color: palette.indicator, fontFamily: typography.secondary },
  reason: { height: 58, marginTop: 16, zIndex: 2 },
  // The open list ends within the form: the sheet cuts off what reaches further.
  reasons: { maxHeight: 140 },
  gray: { color: palette.warmGrey },
  label: { marginTop: 12, fontSize: 12 },
  input: {
    height: 96,
    marginTop: 6,
    padding: 12,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    fontSize: 16,
    fontFamily: typography.primary,
    color: palette.black,
    textAlignVertical: 'top',
  },
  closed: { backgroundColor: palette.warmGrey9 },
  counter: { marginTop: 6, fontSize: 12, color: palette.brownishGrey, textAlign: 'right' },
  counting: { color: palette.green },
  buttons: { flexDirection: 'row', gap: 8, paddingBottom: 16 },
  button: { flex: 1 },
});
