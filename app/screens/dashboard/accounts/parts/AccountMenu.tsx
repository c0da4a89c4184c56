import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { DoctorAccount } from '../../doctorAccount';
import { type AccountAction, accountActions } from '../accountMenu';

interface Props {
  account: DoctorAccount;
  onChoose: (action: AccountAction) => void;
  onClose: () => void;
}

/** What is done with an account less often. */
export function AccountMenu({ account, onChoose, onClose }: Props) {
  const isStaff = useAppSelector((state) => state.ClinicModuleReducer.isStaff);
  return (
    <DynamicCrossModal
      accessibilityLabel="Account actions"
      hideNotch
      onClose={onClose}
      onRequestClose={onClose}
    >
      <View accessibilityRole="menu">
        {accountActions(account, UserData, isStaff).map(({ name, icon }, index) => (
          <Pressable
            key={name}
            accessibilityRole="menuitem"
            accessibilityLabel={name}
            style={({ pressed }) => [
              styles.row,
              index > 0 && styles.line,
              pressed && styles.pressed,
            ]}
            onPress={() => onChoose(name)}
          >
            <Icon name={icon} />
            <Text style={styles.name}>{name}</Text>
          </Pressable>
        ))}
      </View>
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 16 },
  line: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  pressed: { backgroundColor: palette.lightPrimary },
  name: { fontSize: 16 },
});
