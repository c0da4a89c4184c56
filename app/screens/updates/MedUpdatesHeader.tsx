import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import {
  type FilterSearchProps,
  FilterSearchSectionMedupate,
} from './filter/FilterSearchSectionMedupate';
import { BackArrow, HeaderButton } from './parts/HeaderButton';
import { useMedTheme } from './theme/useMedTheme';

interface Props extends FilterSearchProps {
  isBack?: boolean;
  onBackPress?: () => void;
  /** No filter, search and theme buttons. */
  hideFilter?: boolean;
  showShare?: boolean;
  onSharePress?: () => void;
}

/** The title bar of every screen of the medical updates. */
export function MedUpdatesHeader(props: Props) {
  const { isBack, onBackPress, hideFilter, showShare, onSharePress, ...buttons } = props;
  const theme = useMedTheme();
  return (
    <View
      style={[
        styles.row,
        { backgroundColor: theme.headerBackgroundColor, borderColor: theme.seperatorLine },
      ]}
    >
      {isBack && <BackArrow color={theme.BW_Color} onPress={onBackPress} />}
      <View style={[styles.titles, !isBack && styles.withoutArrow]}>
        <Text
          variant="header"
          accessibilityRole="header"
          style={[styles.title, { color: theme.headerTitleText }]}
          text="NVR Med Updates"
        />
        <Text variant="caption" style={{ color: theme.headerSubtitleText }}>
          Latest Medical Journal Updates
        </Text>
      </View>
      {!hideFilter && <FilterSearchSectionMedupate {...buttons} />}
      {showShare && (
        <HeaderButton label="Share Journal" icon="share-variant-outline" onPress={onSharePress} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 12,
    borderBottomWidth: 1,
  },
  titles: { flex: 1 },
  withoutArrow: { marginLeft: 20 },
  title: { fontSize: 18 },
});
