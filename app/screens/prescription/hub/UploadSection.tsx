import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { staffAccessPermissions } from '@/core/session/permissions';
import { palette } from '@/core/theme';

export function UploadSection({ onChoose }: { onChoose: () => void }) {
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <View style={styles.badge}>
          <Icon name="file-upload-outline" />
        </View>
        <Text style={styles.text}>
          Upload a document or image saved in your device or click a picture to upload
        </Text>
      </View>
      <Button
        title="CHOOSE FILE"
        disabled={!staffAccessPermissions.upload_manual_prescriptions_allow}
        style={styles.button}
        onPress={onChoose}
      />
      <Text variant="action" style={styles.limit}>
        MAX FILE SIZE:20 MB
      </Text>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingTop: 16, paddingBottom: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  badge: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: palette.lightPrimary1,
  },
  text: { flex: 1 },
  button: { height: 44 },
  limit: { textAlign: 'center', color: palette.red2 },
});
