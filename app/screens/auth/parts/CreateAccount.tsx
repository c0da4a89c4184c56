import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { TouchableText } from '@/components/views';
import { palette, typography } from '@/core/theme';

export function CreateAccount({ onPress }: { onPress: () => void }) {
  return (
    <View style={styles.row}>
      <Text style={styles.question}>Don’t have Account?</Text>
      <TouchableText text="Create account" textStyle={styles.link} onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 6, marginTop: 24 },
  question: { color: palette.brownishGrey },
  link: { fontFamily: typography.secondary, color: palette.navyTwo },
});
