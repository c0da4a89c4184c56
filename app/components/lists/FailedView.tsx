import type { StyleProp, ViewStyle } from 'react-native';
import { FailedArt } from '@/assets/art/FailedArt';
import { Button } from '@/components/Button';
import { EmptyView } from './EmptyView';

interface Props {
  title?: string;
  text?: string;
  onRetry?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Stands where a list or a form would be that couldn't be loaded, so that it never looks empty. */
export function FailedView({
  title = 'Something is wrong with network',
  text = 'Please check your connection and try again',
  onRetry,
  style,
}: Props) {
  return (
    <EmptyView
      picture={<FailedArt width={250} height={120} />}
      title={title}
      text={text}
      style={style}
    >
      {onRetry && (
        <Button
          variant="secondary"
          title="Try Again"
          style={{ height: 40, marginTop: 16, paddingHorizontal: 24 }}
          textStyle={{ fontSize: 15 }}
          onPress={onRetry}
        />
      )}
    </EmptyView>
  );
}
