import { type Ref, useState } from 'react';
import { type ScrollView, StyleSheet, View } from 'react-native';
import { Chip } from '@/components/Chip';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useAppSelector, useDispatch, useFields } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SET_PAYMENT_METHOD } from '../slice';
import { ChipStrip } from './ChipStrip';
import { paymentChips } from './headerTables';

interface Props {
  side: number;
  isAwaited: boolean;
  ref?: Ref<ScrollView>;
}

/** How the day's patients pay. In the own practice there are few ways: they fill a line of their own. */
export function PaymentRow({ side, isAwaited, ref }: Props) {
  const { apptCount, payment_method } = useFields(
    'DoctorApptReducer',
    'apptCount',
    'payment_method',
  );
  const isInClinic = useAppSelector((state) =>
    Boolean(state.ClinicModuleReducer.selectedClinic.clinic_id),
  );
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  const dispatch = useDispatch();
  const [isOpen, setIsOpen] = useState(true);
  const isOwnLine = !isInClinic && !isTablet;

  const chips = paymentChips(isAwaited ? undefined : apptCount, isInClinic).map(
    ({ value, label }) => (
      <Chip
        key={value}
        label={label}
        isSelected={value === payment_method}
        style={isOwnLine && styles.wide}
        onPress={() => dispatch({ type: SET_PAYMENT_METHOD, payload: value })}
      />
    ),
  );
  return (
    <View style={isOwnLine ? undefined : styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="Payment Method"
        aria-expanded={isOpen}
        hitSlop={{ top: 6, bottom: 6 }}
        style={({ pressed }) => [styles.label, pressed && styles.pressed]}
        onPress={() => setIsOpen(!isOpen)}
      >
        <Text>{'Payment Method: '}</Text>
        <Icon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={20}
          color={palette.brownishGrey}
        />
      </Pressable>
      {isOpen &&
        (isOwnLine ? (
          <View style={styles.segments}>{chips}</View>
        ) : (
          <ChipStrip ref={ref} side={side}>
            {chips}
          </ChipStrip>
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { height: 32, flexDirection: 'row', alignItems: 'center', marginRight: 8 },
  pressed: { opacity: 0.6 },
  segments: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  wide: { flexGrow: 1, paddingHorizontal: 8 },
});
