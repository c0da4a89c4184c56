import { ScrollView, StyleSheet, View } from 'react-native';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { ListRow } from './ListRow';
import { ListTile } from './ListTile';
import { health, loadAllContent, recommended, type Section, saved, trending } from './lists';
import { rowActions } from './rowActions';
import { SectionChips, SectionFailure, SectionHeader } from './SectionParts';

/** On a tablet two cards stand side by side. */
const WIDEST_TILE = 370;

/** The first articles of each section of the library. */
export function NVRContent({ navigation }: { navigation: AppNavigation }) {
  const library = useAppSelector((state) => state.PEMReducer);
  const width = Math.min(useWindowSize().screenWidth - 60, WIDEST_TILE);

  const articlesOf = (section: Section) =>
    library[section.short].map((item) => ({
      ...rowActions(navigation, 'doctor', section, item, loadAllContent),
      viewArticleDetails: () =>
        openRoute(navigation, 'ArticleDetails', {
          item,
          category: section.name,
          isFromViewAll: false,
        }),
    }));
  const rows = (section: Section) =>
    articlesOf(section).map((row, index, all) => (
      <ListRow key={row.item.article_id} {...row} ignoreSeparater={index === all.length - 1} />
    ));
  const tiles = (section: Section) =>
    articlesOf(section).map((tile) => (
      <ListTile key={tile.item.article_id} {...tile} width={width} />
    ));
  const top = (section: Section) => (
    <View style={styles.top}>
      <SectionHeader
        section={section}
        title={section.name}
        count={section === saved ? library.totalSavedContent : undefined}
        viewAll={() => openRoute(navigation, 'CompleteList', { selectedScreen: section.name })}
      />
      <SectionChips section={section} isTransparent={section === recommended} />
      <SectionFailure section={section} />
    </View>
  );

  return (
    <>
      {top(trending)}
      {rows(trending)}
      {top(recommended)}
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.strip}
      >
        {tiles(recommended)}
      </ScrollView>
      {top(health)}
      {rows(health)}
      {top(saved)}
      {library.short_saved_content.length > 0 && <View style={styles.stack}>{tiles(saved)}</View>}
    </>
  );
}

const styles = StyleSheet.create({
  top: { marginTop: 8 },
  strip: { gap: 12, paddingTop: 12, paddingHorizontal: 16 },
  stack: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 20,
    paddingVertical: 20,
    paddingHorizontal: 28,
    backgroundColor: palette.white,
  },
});
