import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';

interface Props {
  addArticle: () => void;
  hasNoRoom?: boolean;
  upload: () => void;
  record?: () => void;
}

/** The three things that can be added to a post. */
export function SourceRow({ addArticle, hasNoRoom = false, upload, record }: Props) {
  const { isTablet } = useWindowSize();
  const isSpread = isTablet || !record;
  return (
    <View style={[styles.row, isSpread && styles.spread]}>
      <IconButton
        icon="plus"
        size={18}
        label="Add NVR Content"
        text="Add NVR Content"
        color={hasNoRoom ? palette.warmGrey5 : palette.green}
        disabled={hasNoRoom}
        style={[styles.pill, hasNoRoom && styles.grey]}
        onPress={addArticle}
      />
      <View style={styles.line} />
      <IconButton
        icon="upload-outline"
        size={18}
        label="Upload"
        text="Upload"
        style={styles.tight}
        onPress={upload}
      />
      {record && (
        <>
          <View style={styles.line} />
          <IconButton
            icon="video-outline"
            size={18}
            label="Record"
            text="Record"
            style={styles.tight}
            onPress={record}
          />
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  spread: { justifyContent: 'space-evenly' },
  tight: { gap: 4 },
  pill: {
    gap: 2,
    paddingLeft: 8,
    paddingRight: 12,
    borderRadius: 22,
    backgroundColor: palette.green2,
  },
  grey: { backgroundColor: palette.warmGrey7 },
  line: { width: 1, height: 20, backgroundColor: palette.warmGrey3 },
});
