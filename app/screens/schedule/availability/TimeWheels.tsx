import { StyleSheet, View } from 'react-native';
import { WheelPicker } from '@/components/pickers/WheelPicker';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';

const itemHeight = 42;
const LOW_SCREEN = 700;
const hours = Array.from({ length: 12 }, (_, index) => twoDigits(index + 1));
const amPm = ['AM', 'PM'];
const labels = ['Hour', 'Minute', 'AM or PM'];

interface Props {
  /** hh:mm AM or PM */
  time: string;
  minutes: string[];
  onChange: (time: string) => void;
}

/** Each wheel changes its own part of the time. For a time that isn't on them they stay as they are. */
export function TimeWheels({ time, minutes, onChange }: Props) {
  const lists = [hours, minutes, amPm];
  const parts = time.split(/[: ]/);
  const places = lists.map((list, wheel) => list.indexOf(parts[wheel]));
  const choose = (wheel: number, entry: string) => {
    const [hour, minute, half] = lists.map((_, each) => (each === wheel ? entry : parts[each]));
    onChange(`${hour}:${minute} ${half}`);
  };
  // On a low screen what follows the wheels must show that the form goes on.
  const rows = useWindowSize().screenHeight < LOW_SCREEN ? 3 : 5;
  return (
    <View style={styles.band}>
      <View style={[styles.middle, { top: ((rows - 1) / 2) * itemHeight }]} />
      {lists.map((list, wheel) => (
        <WheelPicker
          key={labels[wheel]}
          hasEnds
          rowHeight={itemHeight}
          accessibilityLabel={labels[wheel]}
          data={list}
          selectedIndex={places.includes(-1) ? -1 : places[wheel]}
          style={[styles.wheel, { height: rows * itemHeight }]}
          onSelect={(index) => choose(wheel, list[index])}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  band: { flexDirection: 'row', borderRadius: 8, backgroundColor: palette.appBackground },
  middle: {
    position: 'absolute',
    left: 8,
    right: 8,
    height: itemHeight,
    borderRadius: 8,
    backgroundColor: palette.white,
  },
  wheel: { flex: 1 },
});
