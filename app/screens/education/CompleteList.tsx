import type { FlashListRef } from '@shopify/flash-list';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { TitleBar } from '@/components/headers/TitleBar';
import { IconButton } from '@/components/IconButton';
import { Screen } from '@/components/Screen';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { isLoggedIn } from '@/services/headers';
import { ArticleSearchBar } from './library/ArticleSearchBar';
import { ListKeyWords } from './library/ListKeyWords';
import { ALL, onKeyWordChanged, reloadLists, sectionNamed } from './library/lists';
import { rowActions } from './library/rowActions';
import { SearchResults, SectionList } from './library/SectionList';
import { useArticleSearch } from './library/useArticleSearch';
import { NO_MATCH } from './parts/Nothing';
import type { PEMArticleRecord } from './records';

const ARTICLES_OF_A_KEYWORD = 50;

/** One section of the doctor's library, whole. */
export function CompleteList({ navigation, route }: ScreenProps<'CompleteList'>) {
  const category = route.params.selectedScreen;
  const section = sectionNamed(category);
  const library = useAppSelector((state) => state.PEMReducer);
  const search = useArticleSearch(section.filter?.search);
  const list = useRef<FlashListRef<PEMArticleRecord>>(null);
  const keyword = section.filter ? library[section.filter.selected] : ALL;

  const choose = (title: string) => {
    list.current?.scrollToOffset({ offset: 0, animated: true });
    if (section.filter) onKeyWordChanged(section, title, ARTICLES_OF_A_KEYWORD);
  };
  useOnChange([section], () => (keyword === ALL ? reloadLists() : choose(keyword)));
  useEffect(
    () => () => {
      if (isLoggedIn()) reloadLists();
    },
    [],
  );

  const rowOf = (item: PEMArticleRecord) => ({
    ...rowActions(navigation, 'doctor', section, item, reloadLists),
    viewArticleDetails: () =>
      openRoute(navigation, 'ArticleDetails', { item, category, isFromViewAll: true }),
  });

  return (
    <Screen backgroundColor={palette.white}>
      {search.isOn ? (
        <ArticleSearchBar search={search} />
      ) : (
        <TitleBar title={category} goBack={navigation.goBack} style={styles.header}>
          {section.filter && (
            <IconButton icon="magnify" label="Search" size={22} onPress={search.open} />
          )}
        </TitleBar>
      )}
      {!search.isOn && section.filter && (
        <ListKeyWords
          list={library[section.filter.chips]}
          selectedItem={keyword}
          onPress={choose}
        />
      )}
      {search.text ? (
        <SearchResults
          search={search}
          words={NO_MATCH}
          open={(item) => openRoute(navigation, 'ArticleDetails', { item, category })}
        />
      ) : (
        <SectionList ref={list} section={section} rowOf={rowOf} />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({ header: { paddingRight: 8 } });
