import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Divider } from '@/components/Divider';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';

/** One message that was sent, in full. */
export function SentMessageDescription({
  navigation,
  route,
}: ScreenProps<'SentMessageDescription'>) {
  const { msg_reciever, created_at, title, message } = route.params;
  return (
    <Screen>
      <UniversalNavigationHeader title="Sent Messages" goBack={() => navigation.goBack()} />
      <ScrollView>
        <Card style={styles.card}>
          <View style={styles.head}>
            <Text text={`To: ${msg_reciever}`} style={styles.fill} />
            <Text variant="caption" text={created_at} />
          </View>
          <Divider />
          <Text variant="header" text={title} />
          <Text variant="input" selectable text={message} />
        </Card>
      </ScrollView>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, margin: 16, paddingTop: 16, paddingBottom: 16 },
  head: { flexDirection: 'row', alignItems: 'baseline', gap: 12 },
  fill: { flex: 1 },
});
