import { StyleSheet } from 'react-native';
import { SearchHeader } from '@/components/form/SearchBarWithBackBttn';
import { Text } from '@/components/Text';
import type { ArticleSearch } from './useArticleSearch';

interface Props {
  search: ArticleSearch;
  placeholder?: string;
}

export function ArticleSearchBar({ search, placeholder = 'Search for patient content' }: Props) {
  return (
    <SearchHeader
      autoFocus
      placeholder={placeholder}
      searchText={search.text}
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
  count: { paddingTop: 12, paddingHorizontal: 16 },
});
