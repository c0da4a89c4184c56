import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import type { WebinarRecord } from '../webinarRecords';
import { startDay, timeRange } from './timing';

interface Props {
  item: Partial<Pick<WebinarRecord, 'webinar_start_date_time' | 'webinar_end_date_time'>>;
}

export function DateAndTime({ item }: Props) {
  const { webinar_start_date_time: start, webinar_end_date_time: end } = item;
  return (
    <View style={styles.row}>
      <View style={styles.fact}>
        <Icon name="calendar-blank-outline" size={16} />
        <Text text={startDay(start)} />
      </View>
      <View style={styles.fact}>
        <Icon name="clock-outline" size={16} />
        <Text text={timeRange(start, end)} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
