import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import type { AppNavigation, RouteParams } from '@/core/navigation/navigate';
import { palette, typography } from '@/core/theme';
import { getFormattedDateLocal } from '@/core/time/dates';
import { getTime } from '@/core/time/times';

interface Props {
  item: RouteParams;
  navigation: AppNavigation;
}

/** A webinar that the doctor has registered for. */
export function WebinarCard({ item, navigation }: Props) {
  const start: string = item.webinar_start_date_time ?? '';
  const end: string = item.webinar_end_date_time ?? '';
  const times = [start, end].map((text) => getTime(text.split(' ')[1])).join(' - ');
  return (
    <Card style={styles.card}>
      <Text style={styles.title}>{item.webinar_title}</Text>
      {item.description ? (
        <Text numberOfLines={3} style={styles.description}>
          {item.description}
        </Text>
      ) : null}
      <View style={styles.moment}>
        <Icon name="calendar-blank-outline" size={18} />
        <Text>{getFormattedDateLocal(start)}</Text>
        <Icon name="clock-outline" size={18} style={styles.clock} />
        <Text>{times}</Text>
      </View>
      <Button
        title="Go to webinar"
        style={styles.button}
        onPress={() => navigation.push('WebinarLobby', { webinar_id: item.webinar_id })}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingBottom: 16 },
  title: { fontSize: 16, fontFamily: typography.secondary },
  description: { marginTop: 4, color: palette.brownishGrey },
  moment: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginTop: 10 },
  clock: { marginLeft: 10 },
  button: { height: 44, marginTop: 14 },
});
