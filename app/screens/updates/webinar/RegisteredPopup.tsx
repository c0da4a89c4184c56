import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { AlertModal } from '@/components/modals/AlertModal';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getTimeLocal } from '@/core/time/times';
import type { WebinarRecord } from '../webinarRecords';
import { startDay } from './timing';

export function RegisteredPopup({ item, close }: { item: WebinarRecord; close: () => void }) {
  const start = item.webinar_start_date_time ?? '';
  return (
    <SystemModal animationType="fade" onRequestClose={close}>
      <AlertModal
        accessibilityLabel="You’re Registered!"
        child={
          <View style={styles.column}>
            <View style={styles.circle}>
              <Icon name="check" size={40} />
            </View>
            <Text variant="title" accessibilityRole="header" text=" You’re Registered!" />
            <Text variant="input" style={styles.text}>
              {' Thank you for registering for our upcoming webinar'}
              <Text variant="button" text={` ${item.webinar_title} `} />
              on
              <Text variant="button" text={` ${startDay(start)}, ${getTimeLocal(start, true)}`} />
            </Text>
            <Button title="Okay" style={styles.okay} onPress={close} />
          </View>
        }
      />
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  circle: {
    width: 77,
    height: 77,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 39,
    backgroundColor: palette.lightPrimary1,
  },
  text: { textAlign: 'center' },
  okay: { width: 150, height: 50, marginTop: 16 },
});
