import { Notice } from './parts/Notice';

interface Props {
  title?: string;
  containt?: string;
  onPressOkay: () => void;
}

export const SLOT_TAKEN_TITLE = 'Time Slot already booked ';
export const SLOT_TAKEN_TEXT =
  'The selected time slot is already booked. Please connect with your doctor and request a new link';

/** Says that a booking can't go on. */
export function AlertLinkTimeExceed({ title, containt, onPressOkay }: Props) {
  return (
    <Notice
      kind="problem"
      title={title || SLOT_TAKEN_TITLE}
      text={containt || SLOT_TAKEN_TEXT}
      button="Okay"
      onPress={onPressOkay}
    />
  );
}
