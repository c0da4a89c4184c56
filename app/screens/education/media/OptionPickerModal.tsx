import { StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { GripSheet } from '@/components/modals/GripSheet';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** Offers a document and an image, in the places of audio and video. */
  isUploadFile?: boolean;
  recordAudio: () => void;
  recordVideo: () => void;
  close: () => void;
}

export function OptionPickerModal({ isUploadFile, recordAudio, recordVideo, close }: Props) {
  const choices: [IconName, string, () => void][] = isUploadFile
    ? [
        ['file-document-outline', 'Document', recordAudio],
        ['image-outline', 'Image', recordVideo],
      ]
    : [
        ['microphone-outline', 'Record \nAudio', recordAudio],
        ['video-outline', 'Record \nVideo', recordVideo],
      ];
  return (
    <GripSheet onClose={close}>
      <Pressable accessible={false} tabIndex={-1} style={styles.panel} onPress={close}>
        <Text variant="title" accessibilityRole="header">
          {isUploadFile ? 'Choose File' : 'Record Media'}
        </Text>
        <View style={styles.choices}>
          {choices.map(([icon, label, choose]) => (
            <Pressable
              key={label}
              accessibilityRole="button"
              accessibilityLabel={label.replace('\n', '')}
              style={({ pressed }) => [styles.choice, pressed && styles.pressed]}
              onPress={() => choose()}
            >
              <View style={styles.circle}>
                <Icon name={icon} size={30} />
              </View>
              <Text variant="strong" style={styles.label}>
                {label}
              </Text>
            </Pressable>
          ))}
        </View>
      </Pressable>
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  panel: { paddingHorizontal: 9, paddingBottom: 12 },
  choices: { flexDirection: 'row', justifyContent: 'space-evenly', marginTop: 20 },
  choice: { width: 110, alignItems: 'center', gap: 8 },
  pressed: { opacity: 0.7 },
  circle: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    backgroundColor: palette.lightPrimary1,
  },
  label: { textAlign: 'center' },
});
