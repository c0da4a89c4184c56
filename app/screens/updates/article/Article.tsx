/*
 * Draws a loaded article from its picture down to the source link and the button for the full
 * text, followed by further articles to read. The record may be missing, so its fields are read
 * from a partial journal that falls back to an empty object. The link and the button share one
 * function that opens the source. A suggestion opens as another article screen on top of this one.
 * A reaction goes up to the caller, which owns the data.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { JournalPicture } from '../cards/JournalPicture';
import { badgeOf, isOpenAtSource, shownDate } from '../cards/journal';
import { LikeCountView } from '../cards/LikeCountView';
import { SmallMedCard } from '../cards/SmallMedCard';
import { TypeBadge } from '../cards/TypeBadge';
import type { ArticleParams } from '../params';
import { SectionTitle } from '../parts/pieces';
import type { MedJournalRecord } from '../records';
import { useMedTheme } from '../theme/useMedTheme';
import { FullArticleButton } from './FullArticleButton';
import type { ArticlePage } from './useArticle';

/**
 * Built on the loaded page, so the caller can spread its data straight into the props.
 */
interface Props extends ArticlePage {
  params: ArticleParams;
  navigation: AppNavigation;
  /**
   * Gets the record that the like control hands back. No copy is kept here, so the caller must
   * store it and pass it down again.
   */
  onReaction: (article: MedJournalRecord) => void;
}

/** Picture, text and source of an article, and what else to read. */
export function Article({ article, suggestions, params, navigation, onReaction }: Props) {
  const { viewMoreTitle, med_type } = params;
  const { BW_Color, listCardSubtitle } = useMedTheme();
  const sides = usePageSides();
  // When only suggestions came, each field reads as undefined. Title and text then stay blank, and
  // the lines below can read a field without first checking for a record.
  const journal: Partial<MedJournalRecord['journal']> = article?.journal ?? {};
  const openSource = () => {
    const incomingURL = journal.ext_weblink;
    // Without an address a tap does nothing, rather than opening an empty web page.
    if (!incomingURL) return;
    openRoute(navigation, 'InnerWebviewScreen', { incomingURL, isFromMedUpdates: true });
  };
  // A push adds a new screen even though an article is already on top, so going back leads to the
  // article read before. The mark of a deep link isn't passed on: only the screen that the link
  // opened should leave the theme when it closes, not each one stacked above it.
  const openSuggestion = useCallback(
    (journal_id: number) => {
      navigation.push('NVRMedDetails', { journal_id, viewMoreTitle, med_type });
    },
    [navigation, viewMoreTitle, med_type],
  );

  // The like control needs a whole record and is left out without one, while badge and date make
  // do with the empty object. Suggestions are keyed by journal id, so an id may appear only once
  // among them. Their heading is drawn only when at least one follows.
  return (
    <>
      <JournalPicture path={article?.journal_document?.path} shade={90} style={styles.picture}>
        <TypeBadge kind={badgeOf(journal)} size={18} style={styles.badge} />
        <View style={[styles.band, sides]}>
          <Text variant="caption" style={styles.date} text={shownDate(journal)} />
          {article && <LikeCountView article={article} likeDislikeTapped={onReaction} />}
        </View>
      </JournalPicture>
      <View style={sides}>
        <Text
          variant="title"
          accessibilityRole="header"
          style={[styles.title, { color: BW_Color }]}
        >
          {journal.title}
        </Text>
        <Text variant="input" style={[styles.text, { color: listCardSubtitle }]}>
          {journal.description}
        </Text>
        <View style={styles.sourceRow}>
          <Pressable
            accessibilityRole="link"
            accessibilityLabel={journal.ext_name}
            hitSlop={12}
            style={styles.source}
            onPress={openSource}
          >
            <Text style={styles.sourceName} text={journal.ext_name} />
          </Pressable>
          <FullArticleButton
            journal_id={params.journal_id}
            isOpen={isOpenAtSource(journal)}
            openSource={openSource}
            navigation={navigation}
          />
        </View>
        {suggestions.length > 0 && <SectionTitle text={viewMoreTitle} />}
        {suggestions.map((item) => (
          <SmallMedCard key={item.journal.id} item={item} hidePaidDollar onOpen={openSuggestion} />
        ))}
      </View>
    </>
  );
}

/**
 * The picture is 180 high and its shade 90, so the lower half darkens. Aligning to the end puts
 * the band there, under the white date, while the badge is placed by itself in the upper corner.
 */
const styles = StyleSheet.create({
  picture: { height: 180, justifyContent: 'flex-end', marginTop: 12 },
  badge: { position: 'absolute', top: 12, right: 16 },
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingVertical: 10,
  },
  date: { color: palette.white },
  title: { marginTop: 16 },
  text: { marginTop: 8, lineHeight: 24 },
  sourceRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    marginTop: 16,
    marginBottom: 8,
  },
  source: { flexShrink: 1 },
  sourceName: { fontFamily: typography.itallic, color: palette.primary },
});
