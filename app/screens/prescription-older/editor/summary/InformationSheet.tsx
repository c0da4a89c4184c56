import { StyleSheet, View } from 'react-native';
import { GripSheet } from '@/components/modals/GripSheet';
import { TemplateExplanation } from '@/screens/prescription/TemplateExplanation';

export function InformationSheet({ onClose }: { onClose: () => void }) {
  return (
    <GripSheet onClose={onClose}>
      <View style={styles.texts}>
        <TemplateExplanation />
      </View>
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  texts: { padding: 9, paddingBottom: 16 },
});
