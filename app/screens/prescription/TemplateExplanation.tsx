import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';

/** Says what a template keeps. */
export function TemplateExplanation() {
  return (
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
  );
}

const styles = StyleSheet.create({
  texts: { gap: 12 },
});
