import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { documentCount } from './documentTexts';

interface Props {
  isDoctor: boolean;
  /** Of documents that are stored already. */
  count: number;
  onChoose: () => void;
}

const forDoctors = 'Upload a document or image saved in your device or click a picture to upload.';
const forPatients =
  'Upload any previous medical transcripts, test results, diagnostic reports and more.';

/** What can be uploaded, above the documents that are there. */
export function UploadHeader({ isDoctor, count, onChoose }: Props) {
  return (
    <>
      <Text>{isDoctor ? forDoctors : forPatients}</Text>
      <Button title="CHOOSE FILE" style={styles.button} onPress={onChoose} />
      <Text style={styles.limit}>MAX FILE SIZE : 20 MB</Text>
      {count > 0 && <Text style={styles.count}>{documentCount(count)}</Text>}
    </>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: 16 },
  limit: {
    marginTop: 8,
    fontSize: 12,
    fontFamily: typography.secondary,
    color: palette.red2,
    textAlign: 'center',
  },
  count: { marginTop: 16, fontSize: 15, fontFamily: typography.secondary },
});
