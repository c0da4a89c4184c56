import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/core/theme';

/** The small spinner that stands where a part of a step is still being loaded. */
export function LoadingIndicator({
  additionalStyles,
}: {
  additionalStyles?: StyleProp<ViewStyle>;
}) {
  return (
    <ActivityIndicator
      size={25}
      color={palette.NVRBlue}
      accessibilityLabel="Loading"
      style={[styles.spinner, additionalStyles]}
    />
  );
}

const styles = StyleSheet.create({
  spinner: { alignSelf: 'flex-start', marginTop: 8 },
});
