import { useState } from 'react';
import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { getFileImagePath } from '@/core/records/fileTypes';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import type { RxFileItem } from '@/screens/prescription/types';
import { downloadFileFromUrl } from '@/screens/prescription-output/prescriptionFile';
import { deleteDocument } from './attachments';

export function FileRow({ file }: { file: RxFileItem }) {
  const { isValidFile, presigned_url = '' } = file;
  const title = file.document_title || file.name;
  const [isDeleting, setIsDeleting] = useState(false);
  const remove = async () => {
    setIsDeleting(true);
    await deleteDocument(file);
    setIsDeleting(false);
  };
  return (
    <View style={[styles.row, !isValidFile && styles.failed]}>
      <View style={styles.tile}>
        <Image source={getFileImagePath(file.extension)} resizeMode="contain" style={styles.icon} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1}>{camalize(title)}</Text>
        {!isValidFile && (
          <Text variant="caption" style={styles.error}>
            File is corrupted upload again
          </Text>
        )}
      </View>
      {isValidFile && (
        <IconButton
          icon="download-outline"
          label={`Download ${title}`}
          size={20}
          onPress={() =>
            downloadFileFromUrl({
              name: '',
              presigned_url,
              document_path: file.document_path ?? '',
            })
          }
        />
      )}
      {isDeleting ? (
        <ActivityIndicator color={palette.primary} style={styles.busy} />
      ) : (
        <IconButton
          icon={isValidFile ? 'trash-can-outline' : 'close'}
          label={`${isValidFile ? 'Delete' : 'Remove'} ${title}`}
          size={20}
          onPress={remove}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 9,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.fentPrimary2,
    backgroundColor: palette.lightPrimary1,
  },
  failed: {
    borderColor: palette.uploadFileErrorBorder,
    backgroundColor: palette.uploadFileErrorBG,
  },
  tile: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 5,
    backgroundColor: palette.white,
  },
  icon: { width: 24, height: 24 },
  texts: { flex: 1, marginLeft: 10 },
  error: { color: palette.red2 },
  busy: { width: 44 },
});
