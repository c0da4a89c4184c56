import { StyleSheet, View } from 'react-native';
import { Chip } from '@/components/Chip';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { toTitleCaseString } from '@/core/text';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';
import { roomFilters } from '../filters';

interface Props {
  /** Nothing until it is known. */
  total?: number;
  isFiltered: boolean;
  onFilter: () => void;
  onRoomStatus: (status: string) => void;
}

/** How many accounts there are, and what narrows the list. */
export function AccountsHeader({ total, isFiltered, onFilter, onRoomStatus }: Props) {
  const chosen = useAppSelector((state) => state.ClinicModuleReducer.filterRoomStatus);
  const isTablet = useAppSelector((state) => state.DeviceInfoReducer.isTablet);
  const count = total ? twoDigits(total) : (total ?? '–');
  return (
    <View style={[styles.panel, isTablet && styles.tabletPanel]}>
      <View style={styles.row}>
        <Text variant="secondary" accessibilityRole="header">
          {`Doctor Accounts (${count})`}
        </Text>
        <IconButton
          icon="filter-variant"
          label={isFiltered ? 'Filter, set' : 'Filter'}
          size={24}
          isMarked={isFiltered}
          isCompact
          onPress={onFilter}
        />
      </View>
      <View accessibilityRole="radiogroup" style={styles.chips}>
        {roomFilters.map((status) => (
          <Chip
            key={status}
            isSolid
            label={toTitleCaseString(status)}
            isSelected={status === chosen}
            onPress={() => status !== chosen && onRoomStatus(status)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    gap: 8,
    paddingTop: 6,
    paddingBottom: 12,
    paddingHorizontal: 16,
    backgroundColor: palette.white,
    boxShadow: `0px 4px 6px -2px ${palette.navyThree}14`,
  },
  tabletPanel: { paddingHorizontal: 24 },
  row: {
    height: 32,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginRight: -4,
  },
  chips: { flexDirection: 'row', gap: 8 },
});
