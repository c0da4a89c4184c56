import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { MobileNumberTF } from '@/components/form/MobileNumberTF';
import { Text } from '@/components/Text';
import { twoDigits } from '@/core/time/times';
import { Headed, Note } from '../booking/parts';
import type { Proceeding } from './useProceed';

interface Props {
  proceeding: Proceeding;
  /** The patient can still pay at the desk instead. */
  takesCash: boolean;
  onFocus: (isFocused: boolean) => void;
}

export function PaymentLink({ proceeding, takesCash, onFocus }: Props) {
  const { mobile, mobileError, typeMobile, linkButton, secondsLeft } = proceeding;
  return (
    <Headed heading="Share Payment Link via NVR SMS">
      <View style={styles.row}>
        <View style={styles.field}>
          <MobileNumberTF
            value={mobile}
            error={mobileError}
            autofocus={false}
            valueChanged={typeMobile}
            isFocused={onFocus}
          />
        </View>
        <Button {...linkButton} style={styles.button} />
      </View>
      {secondsLeft > 0 && (
        <Text variant="caption" text={`0:${twoDigits(secondsLeft)} left to Resend`} />
      )}
      {secondsLeft > 0 && takesCash && (
        <Note text="Payment link is shared successfully with patient. if not recieved by patient, select ">
          <Text variant="action" text="By Cash" />
        </Note>
      )}
    </Headed>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  field: { flex: 1 },
  button: { width: 100, height: 44, marginTop: 11, paddingHorizontal: 0 },
});
