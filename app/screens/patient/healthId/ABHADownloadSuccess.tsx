import { ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { SuccessMark } from './SuccessMark';

interface Props {
  navigation: AppNavigation;
  onDownloadPress: () => void;
  /** The card is being fetched or written. */
  isSaving: boolean;
}

/** The end of both roads: the card is ready. */
export function ABHADownloadSuccess({ navigation, onDownloadPress, isSaving }: Props) {
  return (
    <SystemModal>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <SuccessMark size={160} />
        <Text variant="title" accessibilityRole="header" style={styles.title}>
          Congratulations!
        </Text>
        <Text variant="input" style={styles.text}>
          Your ABHA Card Is Ready To Download
        </Text>
        <View style={styles.buttons}>
          <Button
            title="Download Your Abha Card"
            loading={isSaving}
            onPress={isSaving ? undefined : onDownloadPress}
          />
          <Button
            variant="secondary"
            title="Back To Home"
            onPress={() => openRoute(navigation, 'PatientLogin')}
          />
        </View>
      </ScrollView>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: palette.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 25 },
  title: { marginTop: 32 },
  text: { marginTop: 8, textAlign: 'center' },
  buttons: { width: '100%', maxWidth: 420, gap: 12, marginTop: 40 },
});
