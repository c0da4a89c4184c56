import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { FailedView } from '@/components/lists/FailedView';
import { palette } from '@/core/theme';

interface Props {
  onRetry: () => void;
  onBack?: () => void;
}

/** Stands where a screen couldn't be drawn. */
export function FailurePage({ onRetry, onBack }: Props) {
  return (
    <View role="alert" style={styles.page}>
      <FailedView
        title="Something went wrong"
        text="This screen could not be shown"
        onRetry={onRetry}
      />
      {onBack && <Button variant="link" title="Go back" onPress={onBack} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.appBackground,
  },
});
