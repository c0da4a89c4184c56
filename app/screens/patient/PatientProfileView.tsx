import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Fact } from '@/components/Fact';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { IconButton } from '@/components/IconButton';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import type { ScreenProps } from '@/core/navigation/navigate';
import { BirthDateEditor, NameEditor } from './profile/editors';
import { usePatientProfile } from './profile/usePatientProfile';

/** One person of the login: the name can be corrected, a date of birth added once. */
export function PatientProfileView({ navigation, route }: ScreenProps<'PatientProfileViewScreen'>) {
  const { patient_gender, email } = route.params.patientObj;
  const { name, dob, save } = usePatientProfile(route.params);
  const [isEditingName, setIsEditingName] = useState(false);
  const [isAddingDob, setIsAddingDob] = useState(false);
  return (
    <Screen variant="scroll">
      <UniversalNavigationHeader title="Patient Profile" goBack={navigation.goBack} />
      <Card style={[styles.card, { marginHorizontal: usePageSides().paddingHorizontal }]}>
        <Text variant="header" accessibilityRole="header">
          Personal Details
        </Text>
        {isEditingName ? (
          <NameEditor
            saved={name}
            onSave={(typed) => save({ name: typed })}
            close={() => setIsEditingName(false)}
          />
        ) : (
          <View style={styles.row}>
            <Fact caption="Full Name" value={name} style={styles.wide} />
            <IconButton
              icon="pencil-outline"
              label="Edit name"
              onPress={() => setIsEditingName(true)}
            />
          </View>
        )}
        <Fact caption="Gender" value={patient_gender || '-'} />
        {isAddingDob ? (
          <BirthDateEditor
            onSave={(typed) => save({ dob: typed })}
            close={() => setIsAddingDob(false)}
          />
        ) : (
          <Fact caption="DOB" value={dob}>
            {dob ? undefined : (
              <Button
                variant="secondary"
                title="Add DOB"
                icon="plus"
                style={styles.add}
                onPress={() => setIsAddingDob(true)}
              />
            )}
          </Fact>
        )}
        <Fact caption="Email Id" value={email || '-'} />
      </Card>
    </Screen>
  );
}

const styles = StyleSheet.create({
  card: { gap: 16, marginVertical: 16, paddingTop: 16, paddingBottom: 20 },
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: -5, marginRight: -10 },
  wide: { flex: 1 },
  add: { height: 40, alignSelf: 'flex-start', marginTop: 4 },
});
