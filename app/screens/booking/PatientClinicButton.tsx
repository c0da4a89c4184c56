import { type ReactElement, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { camalize } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { PatientAllHospitalModal } from './PatientAllHospitalModal';
import type { PatientClinicEntry } from './records';

interface Props {
  /** Shown at first; after that, only a pick changes what is shown. */
  selectedClinic: PatientClinicEntry;
  clinicList: PatientClinicEntry[];
  /** Stands in place of the list until that is there. */
  unloaded?: ReactElement;
  onOpen?: () => void;
  selectedHospitalChanged: (clinic: PatientClinicEntry) => void;
  /** The arrow is white, on a disc of the application's colour. */
  isDashboard?: boolean;
}

/** Narrows a patient's accounts to one clinic or practice. */
export function PatientClinicButton(props: Props) {
  const { clinicList, onOpen, selectedHospitalChanged, isDashboard = false } = props;
  const [shown, setShown] = useState(props.selectedClinic);
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${camalize(shown.name)}, change clinic`}
        style={({ pressed }) => [styles.box, pressed && styles.pressed]}
        onPress={() => {
          onOpen?.();
          setIsOpen(true);
        }}
      >
        <Icon name="hospital-building" color={palette.indicator} />
        <View style={styles.texts}>
          <Text variant="secondary" numberOfLines={2}>
            {camalize(shown.name)}
          </Text>
          {shown.clinic_locality ? <Text variant="caption">{shown.clinic_locality}</Text> : null}
        </View>
        <View style={isDashboard && styles.disc}>
          <Icon name="chevron-down" color={isDashboard ? palette.white : palette.black} />
        </View>
      </Pressable>
      {/* Gone at once: a covered list rests, and would hold it in the middle of sliding out. */}
      {isOpen && (
        <SystemModal onRequestClose={close}>
          <PatientAllHospitalModal
            allClinics={clinicList}
            unloaded={props.unloaded}
            goBack={close}
            selectedHospitalChanged={(clinic) => {
              setShown(clinic);
              close();
              selectedHospitalChanged(clinic);
            }}
          />
        </SystemModal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  pressed: { backgroundColor: palette.highlightedBG },
  texts: { flex: 1 },
  disc: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: palette.navyTwo,
  },
});
