import { useState } from 'react';
import { Keyboard } from 'react-native';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { Datess, isValidDOB, Years } from '@/core/time/ages';
import { month_names_short, twoDigits } from '@/core/time/times';
import { WheelSheet } from './WheelSheet';

const USUAL_START = '01/01/1986';

interface Props {
  /** DD/MM/YYYY. */
  selectedDateString?: string;
  setDate: (date: string) => void;
  /** The owner removes the sheet. */
  hidePicker: () => void;
}

/** The bottom sheet in which a date of birth is chosen. It hands back DD/MM/YYYY. */
export function DOBPicker({ selectedDateString, setDate, hidePicker }: Props) {
  const [start] = useState(() => (selectedDateString || USUAL_START).split('/'));
  const [day, setDay] = useState(start[0].padStart(2, '0'));
  const [month, setMonth] = useState<string>(month_names_short[Number(start[1]) - 1]);
  const [year, setYear] = useState(start[2]);

  const save = () => {
    const date = `${day}/${twoDigits(month_names_short.indexOf(month) + 1)}/${year}`;
    if (!isValidDOB(date)) {
      showSnackBar('Please enter a valid date', palette.red2);
      return;
    }
    setDate(date);
    hidePicker();
    setTimeout(Keyboard.dismiss, 100);
  };

  return (
    <WheelSheet
      wheels={[
        { name: 'Day', entries: Datess(), value: day, onChange: setDay },
        { name: 'Month', entries: month_names_short, value: month, onChange: setMonth },
        { name: 'Year', entries: Years(), value: year, onChange: setYear },
      ]}
      onSave={save}
      onClose={hidePicker}
    />
  );
}
