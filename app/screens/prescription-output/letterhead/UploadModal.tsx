import { StyleSheet, View } from 'react-native';
import { SourceButton } from '@/components/documents/SourceButtons';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  close: () => void;
  choosePhotoFromGallery: () => void;
  takePhotoFromCamera: () => void;
}

/** Where a picture comes from. A touch anywhere but on its two buttons closes it. */
export function UploadModal({ close, choosePhotoFromGallery, takePhotoFromCamera }: Props) {
  const { bottom } = useInsets();
  return (
    <SystemModal onRequestClose={close}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Close"
        style={styles.backdrop}
        onPress={close}
      />
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.panel, { paddingBottom: 30 + bottom }]}
        onPress={close}
      >
        <Text variant="title" accessibilityRole="header">
          Choose file
        </Text>
        <Text style={styles.line}>
          Select a photo from your existing photo library or take a new photo
        </Text>
        <View style={styles.sources}>
          <SourceButton name="Gallery" onPress={choosePhotoFromGallery} />
          <SourceButton name="Camera" onPress={takePhotoFromCamera} />
        </View>
      </Pressable>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, marginBottom: -20, backgroundColor: palette.semiTransparent1 },
  panel: {
    padding: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  line: { marginTop: 8, color: palette.brownishGrey },
  sources: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: 24 },
});
