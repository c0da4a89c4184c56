import { StyleSheet } from 'react-native';
import { SearchBarWithBackBttn } from '@/components/form/SearchBarWithBackBttn';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { ArticleSearch } from './useArticleSearch';

interface Props {
  search: ArticleSearch;
  placeholder?: string;
}

export function ArticleSearchBar({ search, placeholder = 'Search for patient content' }: Props) {
  return (
    <SearchBarWithBackBttn
      autoFocus
      placeholder={placeholder}
      searchText={search.text}
      containerStyle={styles.bar}
      onChangeSearchText={search.type}
      onClear={search.clear}
      onPressBack={search.close}
    />
  );
}

export function ResultCount({ count }: { count: string }) {
  return (
    <Text variant="secondary" style={styles.count}>
      {`Results (${count})`}
    </Text>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 60,
    paddingLeft: 10,
    paddingRight: 16,
    borderBottomWidth: 1,
    borderBottomColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
  count: { paddingTop: 12, paddingHorizontal: 16 },
});
