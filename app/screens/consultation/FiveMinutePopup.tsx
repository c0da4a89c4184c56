import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';
import { extendTheSlot } from '@/services/consultation';
import { extensionEnd } from './call/timing';
import { PromptSheet } from './parts/PromptSheet';
import {
  consultationCheck,
  isFiveMinConsultation,
  isShowOneMinPopup,
  setIsShowOneMinutePopup,
  setTimeForExtension,
} from './sessionEnd';

interface Props {
  isDoctor?: boolean;
  /** The appointment's. */
  id: string | number;
  okayBttnPressed: () => void;
  remindeLaterBttnPressed: () => void;
}

async function extend(id: string | number): Promise<void> {
  const body = { appointment_id: id, date: practiceToday() };
  const { ok, reply, message } = await ask(() => extendTheSlot(body), { say: false });
  const end = extensionEnd({ date: reply?.date, extend_time: reply?.extend_time });
  if (end) return setTimeForExtension(end, id);
  // The sheet has closed as if it were granted.
  const what = reply ? 'The consultation was not extended' : 'The extension was not confirmed';
  showSnackBar(ok ? what : `${what}: ${message}`, palette.lightRed);
}

function timeLeft(): string {
  if (isShowOneMinPopup) return '1 minute';
  return isFiveMinConsultation ? '3 mins' : '5 mins';
}

/** Says that the booked time is running out, and offers the doctor the next slot. */
export default function FiveMinutePopup(props: Props) {
  const { isDoctor, id, okayBttnPressed, remindeLaterBttnPressed } = props;
  const canExtend = Boolean(isDoctor) && consultationCheck;
  const agreement = isShowOneMinPopup ? 'Yes' : 'Extend Consultation';
  const agree = () => {
    okayBttnPressed();
    setIsShowOneMinutePopup(false);
    if (canExtend) void extend(id);
  };
  const decline = () => {
    setIsShowOneMinutePopup(false);
    okayBttnPressed();
  };

  return (
    <PromptSheet
      title={`Your session will end in ${timeLeft()}`}
      text={isDoctor && <NextSlot isFree={consultationCheck || isShowOneMinPopup} />}
    >
      <Button title={canExtend ? agreement : 'Okay'} onPress={agree} />
      {canExtend && (
        <Button
          variant="secondary"
          title={isShowOneMinPopup ? 'No' : 'Remind later'}
          onPress={isShowOneMinPopup ? decline : () => remindeLaterBttnPressed()}
        />
      )}
    </PromptSheet>
  );
}

function NextSlot({ isFree }: { isFree: boolean }) {
  return isFree ? (
    <Text>
      Do you want to <Text variant="strong">extend the consultation</Text> period into the next time
      slot?
    </Text>
  ) : (
    <Text>
      Since the next Slot is booked, the current{' '}
      <Text variant="strong" style={styles.warning}>
        consultation can't be extended
      </Text>
    </Text>
  );
}

const styles = StyleSheet.create({ warning: { color: palette.red2 } });
