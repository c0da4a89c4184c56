import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { staffAccessPermissions } from '@/core/session/permissions';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';

interface Props {
  isFiltered: boolean;
  onSearch: () => void;
  onDownload: () => void;
  onFilter: () => void;
}

const mayTakeData = () => Boolean(staffAccessPermissions.download_transaction_data_allow);

/** Search, report and filter. */
export function ListControls({ isFiltered, onSearch, onDownload, onFilter }: Props) {
  return (
    <View style={styles.row}>
      <Control icon="magnify" label="Search" isAllowed={mayTakeData()} onPress={onSearch} />
      <View style={styles.separator} />
      <ReportControl onPress={onDownload} />
      <View style={styles.separator} />
      <Control
        icon="filter-variant"
        label={isFiltered ? 'Filter, set' : 'Filter'}
        isMarked={isFiltered}
        onPress={onFilter}
      />
    </View>
  );
}

export function ReportControl({ onPress }: { onPress: () => void }) {
  const isBusy = useAppSelector((state) => state.UploadFileReducer.downloadCountTransaction > 0);
  return (
    <Control
      icon="download-outline"
      label="Download report"
      isAllowed={mayTakeData()}
      isBusy={isBusy}
      onPress={onPress}
    />
  );
}

interface ControlProps {
  icon: IconName;
  label: string;
  onPress: () => void;
  isAllowed?: boolean;
  isBusy?: boolean;
  isMarked?: boolean;
}

function Control({ icon, label, onPress, isAllowed = true, isBusy, isMarked }: ControlProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={!isAllowed || isBusy}
      style={({ pressed }) => [styles.control, (pressed || isBusy) && styles.dim]}
      onPress={() => onPress()}
    >
      <Icon name={icon} size={22} color={isAllowed ? palette.navyTwo : palette.warmGrey5} />
      {isMarked && <View style={styles.dot} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  separator: { width: 1, height: 20, backgroundColor: palette.warmGrey3 },
  control: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  dim: { opacity: 0.5 },
  dot: {
    position: 'absolute',
    top: 9,
    right: 8,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
  },
});
