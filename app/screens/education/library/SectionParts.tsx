import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { TextButton } from '../parts/TextButton';
import { ListKeyWords } from './ListKeyWords';
import { faceOf, onKeyWordChanged, reloadWithChips, type Section } from './lists';

interface HeaderProps {
  section: Section;
  title: string;
  count?: number;
  viewAll: () => void;
}

export function SectionHeader({ section, title, count, viewAll }: HeaderProps) {
  const isLoading = useAppSelector(({ PEMReducer }) => faceOf(PEMReducer, section) === 'loading');
  return (
    <View style={styles.header}>
      <Text variant="secondary" accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {count !== undefined && (
        <View style={styles.badge}>
          <Text variant="action" style={styles.count}>
            {String(count)}
          </Text>
        </View>
      )}
      {isLoading && <ActivityIndicator color={palette.primary} accessibilityLabel="Loading" />}
      <TextButton
        title="View All"
        label={`View All ${title}`}
        variant="action"
        style={styles.link}
        onPress={viewAll}
      />
    </View>
  );
}

/** A saved list has none. */
export function SectionChips({ section, ...look }: { section: Section; isTransparent?: boolean }) {
  const library = useAppSelector((state) => state.PEMReducer);
  if (!section.filter) return null;
  return (
    <ListKeyWords
      {...look}
      list={library[section.filter.chips]}
      selectedItem={library[section.filter.selected]}
      onPress={(title) => onKeyWordChanged(section, title)}
    />
  );
}

/** Says that the rows below, if there are any, are not what was last asked for. */
export function SectionFailure({ section }: { section: Section }) {
  const hasFailed = useAppSelector(({ PEMReducer }) => faceOf(PEMReducer, section) === 'failed');
  if (!hasFailed) return null;
  return (
    <FailedLine
      text="The articles could not be loaded"
      style={styles.failure}
      onRetry={() => reloadWithChips(section)}
    />
  );
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16 },
  title: { flexShrink: 1 },
  badge: {
    minWidth: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 11,
    backgroundColor: palette.indicator,
  },
  count: { color: palette.white },
  link: { marginLeft: 'auto' },
  failure: { padding: 16 },
});
