import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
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
      <IconButton icon="magnify" label="Search" disabled={!mayTakeData()} onPress={onSearch} />
      <View style={styles.separator} />
      <ReportControl onPress={onDownload} />
      <View style={styles.separator} />
      <IconButton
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
    <IconButton
      icon="download-outline"
      label="Download report"
      disabled={!mayTakeData() || isBusy}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  separator: { width: 1, height: 20, backgroundColor: palette.warmGrey3 },
});
