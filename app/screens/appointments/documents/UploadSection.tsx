import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { TouchableImageWithContainer } from '@/components/TouchableImageWithContainer';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { PendingDocument } from './pending';

interface Props {
  pending: readonly PendingDocument[];
  onChoose: () => void;
  onRemove: (document: PendingDocument) => void;
  onUpload: () => void;
}

/** The doctor's side chooses documents and attaches them together. */
export function UploadSection({ pending, onChoose, onRemove, onUpload }: Props) {
  return (
    <Card style={styles.card}>
      <Text variant="secondary" accessibilityRole="header">
        Upload Documents
      </Text>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Choose File"
        style={({ pressed }) => [styles.choose, pressed && styles.pressed]}
        onPress={onChoose}
      >
        <Icon name="file-upload-outline" size={22} />
        <Text style={styles.chooseLabel}>Choose File</Text>
      </Pressable>
      <Text style={styles.limit}>MAX FILE SIZE 20MB</Text>
      {pending.map((document) => (
        <View key={document.document_path} style={styles.row}>
          <Text numberOfLines={1} style={styles.title}>
            {document.document_title}
          </Text>
          <TouchableImageWithContainer
            accessibilityLabel={`Remove ${document.document_title}`}
            imageSource={<Icon name="trash-can-outline" size={22} color={palette.red2} />}
            containerStyle={styles.remove}
            onPress={() => onRemove(document)}
          />
        </View>
      ))}
      {pending.length > 0 && <Button title="Upload" style={styles.upload} onPress={onUpload} />}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { paddingVertical: 16 },
  choose: {
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    marginTop: 12,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderColor: palette.primary,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary,
  },
  pressed: { opacity: 0.7 },
  chooseLabel: { fontSize: 16, fontFamily: typography.secondary, color: palette.navyTwo },
  limit: { marginTop: 8, fontSize: 12, fontFamily: typography.secondary, color: palette.red2 },
  row: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 8,
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  title: { flex: 1 },
  remove: { width: 44, height: 44 },
  upload: { marginTop: 16 },
});
