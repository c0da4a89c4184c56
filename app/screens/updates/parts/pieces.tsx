import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { MedUpdatesFailedView } from '@/components/views/MedUpdatesViews';
import { palette, typography } from '@/core/theme';
import { useMedTheme } from '../theme/useMedTheme';

export function SectionTitle({ text }: { text: string }) {
  const { BW_Color } = useMedTheme();
  return (
    <Text accessibilityRole="header" style={[styles.title, { color: BW_Color }]} text={text} />
  );
}

interface QuietProps {
  title: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The button beside a solid one, on either theme's ground. */
export function QuietButton({ title, onPress, style }: QuietProps) {
  const { isDark, shareCancelButton } = useMedTheme();
  return (
    <Button
      variant="secondary"
      title={title}
      style={[styles.quiet, { backgroundColor: shareCancelButton }, style]}
      textStyle={isDark && styles.quietOnDark}
      onPress={() => onPress()}
    />
  );
}

/** In place of a page's whole content. */
export function NotLoaded({ onRetry }: { onRetry: () => void }) {
  return (
    <MedUpdatesFailedView>
      <QuietButton title="Try Again" style={styles.retry} onPress={onRetry} />
    </MedUpdatesFailedView>
  );
}

/** Beside content that stays. */
export function NotLoadedLine({ text, onRetry }: { text: string; onRetry: () => void }) {
  const { BW_Color } = useMedTheme();
  return (
    <View style={styles.line}>
      <Text style={{ color: BW_Color }} text={text} />
      <QuietButton title="Try Again" onPress={onRetry} />
    </View>
  );
}

interface FootProps {
  isLoading: boolean;
  hasFailed: boolean;
  onRetry: () => void;
}

/** Below the last row: others are on their way, or could not be loaded. */
export function ListFoot({ isLoading, hasFailed, onRetry }: FootProps) {
  if (hasFailed)
    return <NotLoadedLine text="More articles could not be loaded" onRetry={onRetry} />;
  if (!isLoading) return null;
  return (
    <ActivityIndicator
      size="large"
      color={palette.primary}
      accessibilityLabel="Loading"
      style={styles.line}
    />
  );
}

const styles = StyleSheet.create({
  title: { marginTop: 20, marginBottom: 12, fontFamily: typography.secondary, fontSize: 18 },
  quiet: { height: 44, minWidth: 120 },
  quietOnDark: { color: palette.primary },
  retry: { marginTop: 16 },
  line: { alignItems: 'center', gap: 12, paddingTop: 16 },
});
