import type { FlashListRef } from '@shopify/flash-list';
import type { ReactElement, Ref } from 'react';
import { StyleSheet } from 'react-native';
import { GrowingList } from '@/components/lists/GrowingList';
import { useAppSelector } from '@/core/store/hooks';
import { NoArticles } from '../parts/Nothing';
import type { PEMArticleRecord } from '../records';
import type { ArticleProps } from './ArticleParts';
import { ListRow } from './ListRow';
import { faceOf, reloadWithChips, type Section } from './lists';
import { SectionFailure } from './SectionParts';
import type { ArticleSearch } from './useArticleSearch';

const keyOf = ({ article_id }: PEMArticleRecord) => String(article_id);

/** Another keyword or text gives another list, which begins at its top. */
const fromTheTop = { disabled: true };

interface Props {
  section: Section;
  rowOf: (item: PEMArticleRecord) => ArticleProps;
  ref?: Ref<FlashListRef<PEMArticleRecord>>;
}

/** All articles of a section. */
export function SectionList({ section, rowOf, ref }: Props) {
  const articles = useAppSelector(({ PEMReducer }) => PEMReducer[section.whole]);
  const face = useAppSelector(({ PEMReducer }) => faceOf(PEMReducer, section));
  return (
    <GrowingList
      ref={ref}
      data={articles}
      keyExtractor={keyOf}
      maintainVisibleContentPosition={fromTheTop}
      keyboardShouldPersistTaps="handled"
      style={face === 'loading' && articles.length > 0 ? styles.old : undefined}
      ListHeaderComponent={articles.length > 0 ? <SectionFailure section={section} /> : null}
      ListEmptyComponent={<NoArticles face={face} retry={() => reloadWithChips(section)} />}
      renderItem={({ item, index }) => (
        <ListRow {...rowOf(item)} ignoreSeparater={index === articles.length - 1} />
      )}
    />
  );
}

interface ResultsProps {
  search: ArticleSearch;
  open: (item: PEMArticleRecord) => void;
  header?: ReactElement;
  words?: { title?: string; text?: string };
}

export function SearchResults({ search, open, header, words }: ResultsProps) {
  return (
    <GrowingList
      data={search.results}
      keyExtractor={keyOf}
      maintainVisibleContentPosition={fromTheTop}
      keyboardShouldPersistTaps="handled"
      ListHeaderComponent={search.results.length > 0 ? header : null}
      ListEmptyComponent={<NoArticles face={search.face} retry={search.retry} {...words} />}
      renderItem={({ item }) => (
        <ListRow isFromSearch item={item} viewArticleDetails={() => open(item)} />
      )}
    />
  );
}

const styles = StyleSheet.create({ old: { opacity: 0.6 } });
