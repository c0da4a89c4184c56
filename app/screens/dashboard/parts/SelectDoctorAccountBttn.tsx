import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import type { AppNavigation } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { chosenCount } from '../doctorChoice';
import { DoctorAvatar } from './DoctorAvatar';
import { SelectDoctorAccountModal } from './SelectDoctorAccountModal';

export interface SelectDoctorAccountBttnProps {
  isStaff?: boolean;
  navigation?: AppNavigation;
}

/** The pill of a header that says whose appointments are shown, and opens their choice. */
export function SelectDoctorAccountBttn(props: SelectDoctorAccountBttnProps) {
  const { selectedDoctors, allDoctorAccounts } = useAppSelector(
    (state) => state.ClinicModuleReducer,
  );
  const [isOpen, setIsOpen] = useState(false);
  if (!allDoctorAccounts.length) return null;

  const [first, second] = selectedDoctors;
  const count = chosenCount(selectedDoctors, allDoctorAccounts);
  return (
    <>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Select doctor accounts, ${selectedDoctors.length} of ${allDoctorAccounts.length} selected`}
        hitSlop={4}
        style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
        onPress={() => setIsOpen(true)}
      >
        {first && (
          <View style={styles.front}>
            <DoctorAvatar doctor={first} size={30} hidesPicture />
          </View>
        )}
        {second && (
          <View style={styles.back}>
            <DoctorAvatar doctor={second} size={30} />
          </View>
        )}
        {count ? <Text style={styles.count}>{count}</Text> : null}
      </Pressable>
      {isOpen && (
        <SystemModal onRequestClose={() => setIsOpen(false)}>
          <SelectDoctorAccountModal {...props} goBack={() => setIsOpen(false)} />
        </SystemModal>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  pill: {
    height: 40,
    minWidth: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 3,
    borderRadius: 20,
    backgroundColor: palette.white,
  },
  pressed: { opacity: 0.8 },
  front: { zIndex: 1, padding: 2, borderRadius: 17, backgroundColor: palette.white },
  back: { marginLeft: -12, padding: 2 },
  count: { marginHorizontal: 8, fontFamily: typography.secondary, fontSize: 15 },
});
