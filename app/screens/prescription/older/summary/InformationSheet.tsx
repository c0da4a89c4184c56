import { StyleSheet, View } from 'react-native';
import { GripSheet } from '@/components/modals/GripSheet';
import { Text } from '@/components/Text';

/** Says what a template keeps. */
export function InformationSheet({ onClose }: { onClose: () => void }) {
  return (
    <GripSheet onClose={onClose}>
      <View style={styles.texts}>
        <Text variant="title" accessibilityRole="header">
          Save template for future prescriptions for other patients
        </Text>
        <Text>
          If you save this prescription as template, you will be able to reuse this ERx (fields -
          Chief Complaints, Drugs, Lab Findings and Suggested Investigations) for your future
          appointments with other patients as well.
        </Text>
      </View>
    </GripSheet>
  );
}

const styles = StyleSheet.create({
  texts: { gap: 12, padding: 9, paddingBottom: 16 },
});
