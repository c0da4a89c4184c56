import { FlashList } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { NobodyYet } from '@/components/lists/NobodyYet';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ClinicDoctor } from '../clinicRecords';
import { getDoctorName } from '../doctorFacts';
import { DoctorAvatar } from './DoctorAvatar';

interface Props {
  doctors: ClinicDoctor[];
  onRemove: (doctor: ClinicDoctor) => void;
}

/** The doctors ticked so far, in the order in which they were ticked. */
export function ChosenDoctors({ doctors, onRemove }: Props) {
  if (doctors.length === 0) return <NobodyYet height={81} />;
  return (
    <View style={styles.strip}>
      <FlashList
        horizontal
        data={doctors}
        keyExtractor={({ doctor_id }) => doctor_id}
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.content}
        renderItem={({ item }) => (
          <Pressable
            accessibilityRole="button"
            accessibilityLabel={`Remove ${getDoctorName(item)}`}
            style={styles.item}
            onPress={() => onRemove(item)}
          >
            <DoctorAvatar doctor={item} size={45} hidesPicture />
            <View style={styles.cross}>
              <Icon name="close" size={12} color={palette.white} />
            </View>
            <Text numberOfLines={1} style={styles.name}>
              {getDoctorName(item)}
            </Text>
          </Pressable>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 65, marginTop: 16 },
  content: { paddingHorizontal: 10 },
  // The 20 points between two doctors, half on each side.
  item: { width: 90, alignItems: 'center', gap: 4 },
  cross: {
    position: 'absolute',
    top: 0,
    right: 18,
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 9,
    borderWidth: 1,
    borderColor: palette.white,
    backgroundColor: palette.black,
  },
  name: { maxWidth: 70, fontSize: 12 },
});
