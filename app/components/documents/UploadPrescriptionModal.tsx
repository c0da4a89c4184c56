import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { useWindowSize } from '@/components/useWindowSize';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { FileSource } from './pickFile';
import { SourceButtons } from './SourceButtons';

interface Props {
  /** The title speaks of a document, else of a prescription. */
  isUploadDocument?: boolean;
  close: () => void;
  documentBttnPressed: () => void;
  cameraBttnPressed: () => void;
  galleryBttnPressed: () => void;
}

/** Asks where a file to upload comes from. The screen puts it into a modal and picks the file. */
export function UploadPrescriptionModal({ isUploadDocument = false, close, ...props }: Props) {
  const { screenHeight, screenWidth } = useWindowSize();
  const { bottom } = useInsets();
  const press: Record<FileSource, () => void> = {
    Document: props.documentBttnPressed,
    Camera: props.cameraBttnPressed,
    Gallery: props.galleryBttnPressed,
  };
  return (
    <View style={[styles.layer, { width: screenWidth, height: screenHeight }]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        style={StyleSheet.absoluteFill}
        onPress={close}
      />
      <Appear from="below" style={[styles.panel, { paddingBottom: 20 + bottom }]}>
        <Text accessibilityRole="header" style={styles.title}>
          {`Upload ${isUploadDocument ? 'Document' : 'Prescription'}`}
        </Text>
        <Text style={styles.line}>
          Upload a document or image saved in your device or click a picture to upload
        </Text>
        <Text style={[styles.line, styles.limit]}>max file size :20 MB</Text>
        <SourceButtons onPress={(source) => press[source]()} />
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'flex-end', backgroundColor: palette.semiTransparent },
  panel: {
    width: '100%',
    alignItems: 'flex-start',
    paddingTop: 50,
    paddingHorizontal: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  title: { fontSize: 20, fontFamily: typography.secondary },
  line: { marginTop: 10 },
  limit: { fontFamily: typography.secondary, color: palette.red2 },
});
