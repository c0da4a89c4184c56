import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { BottomBar } from '@/components/BottomBar';
import { Button } from '@/components/Button';
import { Icon, type IconName } from '@/components/Icon';
import { FailedLine } from '@/components/lists/FailedLine';
import { FailedView } from '@/components/lists/FailedView';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

/** Takes the place of a webinar that is not there: still loading, or not to be had. */
export function NoWebinarYet({ hasFailed, onRetry }: { hasFailed: boolean; onRetry: () => void }) {
  return (
    <View style={styles.rest}>
      {hasFailed ? (
        <FailedView title="The webinar could not be loaded" onRetry={onRetry} />
      ) : (
        <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
      )}
    </View>
  );
}

export function IncompleteLine({ text, onRetry }: { text?: string; onRetry: () => void }) {
  return (
    <FailedLine
      text={text || 'Some of the webinar could not be loaded'}
      onRetry={onRetry}
      style={styles.incomplete}
    />
  );
}

interface BarProps {
  title: string;
  disabled?: boolean;
  onPress: () => void;
}

/** The one next step, at the bottom of the screen. */
export function NextStepBar(button: BarProps) {
  return (
    <BottomBar height={BAR_HEIGHT}>
      <Button {...button} style={styles.button} />
    </BottomBar>
  );
}

export function Contacts({ email, phone }: { email: string; phone: string }) {
  return (
    <View style={styles.contacts}>
      <Contact icon="email-outline" text={email} />
      <Contact icon="phone-outline" text={phone} />
    </View>
  );
}

function Contact({ icon, text }: { icon: IconName; text: string }) {
  return (
    <View style={styles.contact}>
      <Icon name={icon} size={20} />
      <Text selectable style={styles.address} text={text} />
    </View>
  );
}

const BAR_HEIGHT = 74;

const styles = StyleSheet.create({
  rest: { flex: 1, justifyContent: 'center', backgroundColor: palette.white },
  incomplete: { paddingVertical: 8, paddingHorizontal: 16 },
  button: { width: 270, height: 50, alignSelf: 'center' },
  contacts: { gap: 8 },
  contact: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  address: { flex: 1 },
});
