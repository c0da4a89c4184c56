import { useState } from 'react';
import { Keyboard } from 'react-native';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import type { AgeRecord } from '@/core/time/ages';
import { twoDigits } from '@/core/time/times';
import { WheelSheet } from './WheelSheet';

const OLDEST_AGE = 122;

const upTo = (last: number) => Array.from({ length: last + 1 }, (_, number) => twoDigits(number));

const years = upTo(OLDEST_AGE);
const months = upTo(12);
const days = upTo(31);

interface Props {
  /** The age to start from. An empty part stands for zero. */
  age: AgeRecord;
  setAge: (age: AgeRecord) => void;
  /** The owner removes the sheet. */
  hidePicker: () => void;
}

/** The bottom sheet in which an age is chosen in years, months and days. */
export function AgePicker({ age, setAge, hidePicker }: Props) {
  const [chosen, setChosen] = useState<AgeRecord>({
    years: age.years || '00',
    months: age.months || '00',
    days: age.days || '00',
  });

  const save = () => {
    const isTooOld = Number(chosen.years) === OLDEST_AGE;
    if (isTooOld && (Number(chosen.months) > 0 || Number(chosen.days) > 0)) {
      showSnackBar('Age should not be more than 122', palette.lightRed);
      return;
    }
    setAge(chosen);
    hidePicker();
    setTimeout(Keyboard.dismiss, 100);
  };

  const wheel = (name: string, part: keyof AgeRecord, entries: readonly string[]) => ({
    name,
    caption: name,
    entries,
    value: chosen[part],
    onChange: (value: string) => setChosen((previous) => ({ ...previous, [part]: value })),
  });
  return (
    <WheelSheet
      wheels={[
        wheel('Years', 'years', years),
        wheel('Months', 'months', months),
        wheel('Days', 'days', days),
      ]}
      onSave={save}
      onClose={hidePicker}
    />
  );
}
