import { StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { GrowingList } from '@/components/lists/GrowingList';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { NoResults } from '../parts/NoResults';
import type { SentSmsRecord } from '../records';
import { dateConverting } from './sending';

interface Props {
  navigation: AppNavigation;
  messages: SentSmsRecord[];
}

export function SentTab({ navigation, messages }: Props) {
  const { isTablet } = useWindowSize();
  return (
    <GrowingList
      key={String(isTablet)}
      data={messages}
      numColumns={isTablet ? 2 : 1}
      contentContainerStyle={styles.list}
      ListEmptyComponent={<NoResults />}
      renderItem={({ item }) => {
        const created_at = dateConverting(item.created_at);
        return (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`To: ${item.msg_reciever}, ${created_at}`}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            onPress={() => openRoute(navigation, 'SentMessageDescription', { ...item, created_at })}
          >
            <View style={styles.head}>
              <Text variant="strong" numberOfLines={1} style={styles.fill}>
                {`To: ${item.msg_reciever}`}
              </Text>
              <Text variant="caption" text={created_at} />
            </View>
            <Text numberOfLines={3} text={item.message} style={styles.message} />
            <Divider />
          </Pressable>
        );
      }}
    />
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 100 },
  row: { flexGrow: 1, paddingTop: 16, paddingHorizontal: 16, backgroundColor: palette.white },
  pressed: { opacity: 0.6 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  message: { flexGrow: 1, marginTop: 4, marginBottom: 16, color: palette.brownishGrey },
});
