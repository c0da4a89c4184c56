import { StyleSheet, View } from 'react-native';
import { DropDownInput } from '@/components/form/DropDownInput';
import { FailedLine } from '@/components/lists/FailedLine';
import { ConsultationTypeSearchList } from '@/components/slots/ConsultationTypeSearchList';
import { palette } from '@/core/theme';
import { Headed } from '../booking/parts';
import type { useEntries } from './useEntries';

interface Props extends ReturnType<typeof useEntries> {
  isOnline: boolean;
  index: number;
  onChoose: (index: number) => void;
}

/** The consultation or procedure that is booked. */
export function EntryChoice({ entries, load, isOnline, index, onChoose }: Props) {
  return (
    <Headed heading="Procedure" style={styles.above}>
      {isOnline ? (
        <View style={styles.room}>
          <DropDownInput
            accessibilityLabel="Procedure"
            data={entries}
            value={entries[index]?.label}
            selectedIndex={index}
            innerStyle={styles.box}
            onPress={onChoose}
          />
        </View>
      ) : (
        <ConsultationTypeSearchList
          consulationList={entries}
          selectedIndex={index}
          selectedPlaceholder="Select Procedure"
          onchangeValue={(_, chosen) => onChoose(chosen)}
        />
      )}
      {load.face === 'failed' && (
        <FailedLine
          text={`The procedures could not be loaded: ${load.message}`}
          onRetry={load.reload}
        />
      )}
    </Headed>
  );
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  room: { height: 56 },
  box: { height: 56, marginVertical: 0, paddingLeft: 14, borderColor: palette.warmGrey12 },
});
