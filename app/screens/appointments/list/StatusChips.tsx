import type { Ref } from 'react';
import type { ScrollView } from 'react-native';
import { Chip } from '@/components/Chip';
import { useAppSelector, useDispatch, useFields } from '@/core/store/hooks';
import { SET_CONSULT_STATUS } from '../slice';
import { ChipStrip } from './ChipStrip';
import { statusChips } from './headerTables';

interface Props {
  side: number;
  /** The day's appointments are still to come: the numbers are those of another day. */
  isAwaited: boolean;
  ref?: Ref<ScrollView>;
}

/** How far the day's appointments are, with their numbers. */
export function StatusChips({ side, isAwaited, ref }: Props) {
  const { consultation_category, consultation_status, isQueueSelected, apptCount } = useFields(
    'DoctorApptReducer',
    'consultation_category',
    'consultation_status',
    'isQueueSelected',
    'apptCount',
  );
  const { isTablet, isLandScape } = useAppSelector((state) => state.DeviceInfoReducer);
  const dispatch = useDispatch();
  const isStretched = isTablet && (isQueueSelected || isLandScape || consultation_category !== 0);
  return (
    <ChipStrip ref={ref} side={side} isStretched={isStretched} hasHint={!isStretched}>
      {statusChips(consultation_category, isQueueSelected).map(({ name, value }) => (
        <Chip
          key={value}
          label={name}
          count={isAwaited ? '–' : apptCount[value]}
          isSelected={value === consultation_status}
          style={isStretched && { flex: 1 }}
          onPress={() => dispatch({ type: SET_CONSULT_STATUS, payload: value })}
        />
      ))}
    </ChipStrip>
  );
}
