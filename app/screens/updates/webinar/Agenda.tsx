import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { WebinarAgendaItem } from '../webinarRecords';
import { timeRange } from './timing';

export function Agenda({ items }: { items: WebinarAgendaItem[] }) {
  return (
    <View style={styles.list}>
      {items.map(({ start_date_time, end_date_time, description }, index) => (
        <View key={index} style={styles.row}>
          <Icon name="check-circle-outline" size={20} color={palette.primary} />
          <View style={styles.texts}>
            <Text variant="secondary" text={timeRange(start_date_time, end_date_time)} />
            <Text text={description} />
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12 },
  row: { flexDirection: 'row', gap: 10 },
  texts: { flex: 1 },
});
