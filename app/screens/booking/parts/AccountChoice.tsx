import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { PatientAccountCard } from '../PatientAccountCard';
import type { PatientAccount } from '../records';
import { Heading } from './Page';

export function SelectPatientHeading() {
  return (
    <View style={styles.heading}>
      <Heading text="Select Patient" />
      <Text style={styles.line}>Patient you want to book an appointment for</Text>
    </View>
  );
}

interface Props {
  accounts: PatientAccount[];
  selectedIndex: number;
  onSelect: (index: number) => void;
}

/** The persons of a login, of whom one is chosen. */
export function AccountChoice({ accounts, selectedIndex, onSelect }: Props) {
  if (accounts.length === 0) return null;
  return (
    <View accessibilityRole="radiogroup" accessibilityLabel="Patients" style={styles.list}>
      {accounts.map((item, index) => (
        <PatientAccountCard
          key={item.patient_account_id ?? index}
          attendee={{ item, index }}
          isSelected={index === selectedIndex}
          onPress={() => onSelect(index)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { gap: 2 },
  line: { color: palette.brownishGrey },
  list: { gap: 12 },
});
