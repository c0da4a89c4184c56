import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigate';
import { PlainButton } from '@/core/navigation/PlainButton';
import { palette, typography } from '@/core/theme';

/** Stands in for a screen that doesn't exist yet, so that every road can be walked to its end. */
export function NotBuiltScreen({ navigation, route }: ScreenProps) {
  return (
    <View style={styles.page}>
      <Text style={styles.name}>{route.name}</Text>
      <Text style={styles.note}>This screen is not built yet</Text>
      {navigation.canGoBack() && (
        <PlainButton title="Go back" onPress={() => navigation.goBack()} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 16,
    backgroundColor: palette.appBackground,
  },
  name: { fontFamily: typography.secondary, fontSize: 17, lineHeight: 22, color: palette.black },
  note: {
    marginTop: 8,
    fontFamily: typography.primary,
    fontSize: 14,
    lineHeight: 20,
    color: palette.brownishGrey,
  },
});
