import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useBusEvent } from '@/core/store/hooks';
import { EverySec } from '@/core/time/clock';
import { deviceTime } from '@/core/time/india';
import { twoDigits } from '@/core/time/times';

function timeOfDay(): string {
  const { hours, minutes, seconds } = deviceTime();
  const digits = [hours % 12 || 12, minutes, seconds].map(twoDigits).join(':');
  return `${digits} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** The user's own watch. It ticks by itself, so that nothing else is drawn again each second. */
export function TimeOfDay({ color }: { color: string }) {
  const [text, setText] = useState(timeOfDay);
  useBusEvent(EverySec, () => setText(timeOfDay()));
  return (
    <View style={styles.row}>
      <Icon name="clock-outline" size={16} color={color} />
      <Text style={[styles.digits, { color }]}>{text}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  digits: { fontVariant: ['tabular-nums'] },
});
