import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';

interface Props {
  name: string;
  onDelete: () => void;
  onClose: () => void;
}

export function DeleteStaffSheet({ name, onDelete, onClose }: Props) {
  return (
    <DynamicCrossModal
      hideNotch
      onClose={onClose}
      onRequestClose={onClose}
      footer={
        <View style={styles.buttons}>
          <Button title="Delete" style={styles.button} onPress={onDelete} />
          <Button variant="secondary" title="Cancel" style={styles.button} onPress={onClose} />
        </View>
      }
    >
      <Text variant="title" accessibilityRole="header" text="Delete Staff Member" />
      <Text style={styles.line}>
        Remove NVR access from <Text variant="strong" text={camalize(name)} />
      </Text>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  line: { marginVertical: 8 },
  buttons: { flexDirection: 'row', gap: 8 },
  button: { flex: 1, height: 44 },
});
