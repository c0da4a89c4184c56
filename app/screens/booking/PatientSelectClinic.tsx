import { ScrollView, StyleSheet } from 'react-native';
import { Divider } from '@/components/Divider';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { PlaceRow } from './parts/PlaceRow';

/** Where a doctor can be booked: the clinics, and last the doctor's own practice. */
export function PatientSelectClinic({
  navigation,
  route,
}: ScreenProps<'PatientSelectClinicScreen'>) {
  const { clinicList = [], setSelectedClinic } = route.params;
  const others = clinicList.slice(0, -1);
  const own = clinicList.at(-1);
  const choose = (index: number) => () => {
    if (!navigation.isFocused()) return;
    setSelectedClinic?.(clinicList[index], index);
    navigation.goBack();
  };
  return (
    <Screen backgroundColor={palette.white}>
      <UniversalNavigationHeader
        title="Select Clinic"
        isStaff
        hideDoctor
        goBack={navigation.goBack}
      />
      <ScrollView>
        {others.length > 0 && <Caption text="OTHER CLINICS" />}
        {others.map(({ clinic_id, clinic_name, clinic_locality }, index) => (
          <PlaceRow
            key={clinic_id}
            name={clinic_name}
            place={clinic_locality}
            hasLine={index < others.length - 1}
            onPress={choose(index)}
          />
        ))}
        {own && (
          <>
            {others.length > 0 && <Divider />}
            <Caption text="NVR VIRTUAL CLINIC" />
            <PlaceRow
              name={own.clinic_name || 'My Clinic'}
              place={own.clinic_address}
              hasLine={false}
              onPress={choose(others.length)}
            />
          </>
        )}
      </ScrollView>
    </Screen>
  );
}

function Caption({ text }: { text: string }) {
  return <Text variant="action" accessibilityRole="header" text={text} style={styles.caption} />;
}

const styles = StyleSheet.create({
  caption: { paddingHorizontal: 20, paddingTop: 20, color: palette.brownishGrey },
});
