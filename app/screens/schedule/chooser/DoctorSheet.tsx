import { useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { SearchBar } from '@/components/form/SearchBar';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';
import { searchDoctors } from '@/screens/dashboard/doctorChoice';
import { getDoctorName, getDoctorPhoneNumber } from '@/screens/dashboard/doctorFacts';
import { DoctorFace } from './DoctorFace';

interface Props {
  doctors: readonly ClinicDoctor[];
  onPick: (doctor: ClinicDoctor) => void;
  onClose: () => void;
}

/** The doctors of the home, of whom one is picked. */
export function DoctorSheet({ doctors, onPick, onClose }: Props) {
  const { screenHeight } = useWindowSize();
  const [text, setText] = useState('');
  const found = searchDoctors(doctors, text);
  return (
    <DynamicCrossModal
      hideNotch
      accessibilityLabel="Select Doctor"
      onClose={onClose}
      onRequestClose={onClose}
    >
      <SearchBar
        placeholder="Search for Doctor Name or Mobile No."
        searchText={text}
        onChangeSearchText={setText}
        containerStyle={styles.search}
      />
      <Text variant="strong" style={styles.band} text={`Total Doctors (${found.length})`} />
      <FlatList
        data={found}
        keyExtractor={({ doctor_id }) => doctor_id}
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        style={{ height: screenHeight - 290 }}
        ListEmptyComponent={<Text style={styles.none} text="No Result Found" />}
        renderItem={({ item }) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`${getDoctorName(item)}, ${getDoctorPhoneNumber(item)}`}
            style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            onPress={() => onPick(item)}
          >
            <DoctorFace doctor={item} line={getDoctorPhoneNumber(item)} />
          </Pressable>
        )}
      />
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  search: { flexGrow: 0, flexShrink: 0 },
  band: {
    marginTop: 16,
    marginHorizontal: -25,
    paddingVertical: 8,
    paddingHorizontal: 25,
    backgroundColor: palette.appBackground,
  },
  row: { paddingVertical: 12, borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  pressed: { opacity: 0.6 },
  none: { marginTop: 40, textAlign: 'center', color: palette.brownishGrey },
});
