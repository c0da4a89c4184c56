import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import type { SnackbarMessage } from '@/core/notices/snackbar';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { readableOn } from './readableOn';

/** One short message with its action. */
export function SnackbarView({ message }: { message: SnackbarMessage }) {
  const { text, action, backgroundColor = palette.darkGrey } = message;
  const textStyle = {
    color: readableOn(backgroundColor),
    fontFamily: message.fontFamily ?? typography.secondary,
  };
  return (
    <View style={[styles.bar, { backgroundColor }]}>
      <Text style={[styles.text, textStyle]} accessibilityRole="alert">
        {text}
      </Text>
      {action && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action.text}
          style={({ pressed }) => [styles.action, pressed && styles.pressed]}
          onPress={action.onPress}
        >
          <Text style={textStyle}>{action.text}</Text>
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    width: '100%',
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
  },
  text: { flex: 1, paddingHorizontal: 16, paddingVertical: 14 },
  action: { minHeight: 48, minWidth: 44, paddingHorizontal: 16, justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
