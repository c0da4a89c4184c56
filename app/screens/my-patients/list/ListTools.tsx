import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { staffAccessPermissions } from '@/core/session/permissions';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';

interface Props {
  caption: string;
  isFiltered: boolean;
  onSearch: () => void;
  onFilter: () => void;
  onDownload: () => void;
}

/** The row above the patients. */
export function ListTools({ caption, isFiltered, onSearch, onFilter, onDownload }: Props) {
  const reports = useAppSelector((state) => state.UploadFileReducer.downloadCountMyPatient);
  return (
    <View style={styles.row}>
      <Text variant="secondary" text={caption} style={styles.caption} />
      <IconButton icon="magnify" label="Search" onPress={onSearch} />
      <View style={styles.line} />
      <IconButton
        icon="filter-variant"
        label={isFiltered ? 'Filter, set' : 'Filter'}
        isMarked={isFiltered}
        onPress={onFilter}
      />
      <View style={styles.line} />
      <IconButton
        icon="download-outline"
        label="Download patient list"
        disabled={!staffAccessPermissions.download_offline_patients_allow || reports > 0}
        onPress={onDownload}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { height: 52, flexDirection: 'row', alignItems: 'center', paddingLeft: 8 },
  caption: { flex: 1 },
  line: { width: 1, height: 20, backgroundColor: palette.warmGrey3 },
});
