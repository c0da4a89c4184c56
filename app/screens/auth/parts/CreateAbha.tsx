import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette, typography } from '@/core/theme';
import { column } from './column';

/** The way to a national health ID. */
export function CreateAbha({ navigation }: { navigation: AppNavigation }) {
  const { isTablet } = useWindowSize();
  return (
    <View style={[styles.panel, isTablet && styles.row]}>
      <Text style={styles.text}>{`Creating Digital${isTablet ? '\n' : ' '}Health Mission`}</Text>
      <Button
        variant="secondary"
        title="Create ABHA"
        style={styles.button}
        onPress={() => openRoute(navigation, 'CreateABHAScreen')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { ...column, gap: 12, paddingBottom: 24 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  text: { fontFamily: typography.secondary, fontSize: 15, color: palette.navyTwo },
  button: { height: 44 },
});
