import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { IconButton } from '@/components/IconButton';
import { PagedList } from '@/components/lists/PagedList';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { openRoute, type ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { searchPatientContent } from '@/services/education';
import { ArticleSearchBar, ResultCount } from './library/ArticleSearchBar';
import { SearchResults } from './library/SectionList';
import { useArticleSearch } from './library/useArticleSearch';
import { Nothing } from './parts/Nothing';
import { ContentCardPatient } from './patient/ContentCardPatient';
import { FollowUpBlock } from './patient/FollowUpBlock';
import { usePatientFeed } from './patient/usePatientFeed';
import { feedEnd, postIdOf } from './posts/feedPage';
import type { PEMArticleRecord, SharedContentRecord } from './records';
import { PEMComponent } from './sections';

/** What doctors have shared with the patient. */
export function PEMPatientScreen({ navigation, route }: ScreenProps<'PEMPatientScreen'>) {
  const { pages, doctors } = usePatientFeed();
  const search = useArticleSearch(searchPatientContent);
  const fetchAll = () => void pages.reload();
  const postOnPress = useCallback(
    (item: SharedContentRecord) => openRoute(navigation, 'FeedDetailsPatient', { item }),
    [navigation],
  );

  if (search.isOn) {
    const found = search.results.length;
    const open = (item: PEMArticleRecord) =>
      openRoute(navigation, 'ArticleDetails', {
        item,
        category: PEMComponent.PatientSearch,
        isFromPatient: true,
        isFromSearch: true,
        fetchAll,
      });
    return (
      <Screen backgroundColor={palette.white}>
        <ArticleSearchBar search={search} placeholder="Search for content shared to you" />
        <SearchResults
          search={search}
          open={open}
          header={<ResultCount count={`${found < 9 ? '0' : ''}${found}`} />}
        />
      </Screen>
    );
  }

  const header = (
    <>
      <UniversalNavigationHeader
        title="Patient Care Content"
        hideBack
        showRightView
        style={styles.title}
        rightView={() => (
          <>
            <IconButton
              icon="bookmark-outline"
              label="Content Saved By You"
              size={22}
              onPress={() => openRoute(navigation, 'SavedContentsPatient', { fetchAll })}
            />
            <View style={styles.divider} />
            <IconButton icon="magnify" label="Search" size={22} onPress={search.open} />
          </>
        )}
      />
      <Text style={styles.subtitle}>
        Expert information & advice by your doctor to manage your disease
      </Text>
    </>
  );
  const followUp = <FollowUpBlock doctors={doctors} navigation={navigation} />;

  return (
    <Screen showMenu isPatient currrentScene={route.name} onNavigate={navigation}>
      <PagedList
        pages={pages}
        noun="posts"
        empty={
          <>
            {followUp}
            {pages.message && <Nothing title={pages.message} />}
          </>
        }
        ListHeaderComponent={header}
        contentContainerStyle={feedEnd}
        showsVerticalScrollIndicator={false}
        renderItem={({ item, index }) => (
          <>
            <ContentCardPatient key={postIdOf(item)} contentItem={item} postOnPress={postOnPress} />
            {index === 0 && followUp}
          </>
        )}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  title: { minHeight: 52, paddingRight: 8, borderBottomWidth: 0 },
  divider: { width: 1, height: 20, backgroundColor: palette.warmGrey3 },
  subtitle: {
    paddingHorizontal: 20,
    paddingBottom: 16,
    color: palette.warmGrey,
    backgroundColor: palette.white,
  },
});
