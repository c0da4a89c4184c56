import { createContext, type ReactNode, useContext } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Bookmark } from '../parts/Bookmark';
import { Cover } from '../parts/Cover';
import { type Id, listOf, type PEMArticleRecord } from '../records';

export interface ArticleProps {
  item: PEMArticleRecord;
  viewArticleDetails: () => void;
  isSaved?: boolean;
  saveArticle?: (article_id: Id) => void;
  removeArticle?: (article_id: Id) => void;
  /** Patients have none. */
  shareArticle?: () => void;
}

/** What the button does in which an article stands. */
export const ArticlePress = createContext(() => {});

/** Keywords on one line over the title on two. */
export function ArticleWords({ item }: { item: PEMArticleRecord }) {
  const press = useContext(ArticlePress);
  const keywords = listOf(item.keywords).join(' • ');
  return (
    <>
      {keywords !== '' && (
        <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.keywords}>
          {/* On a phone the line would stand still while the button around it holds the touch. */}
          <Text variant="caption" accessible={false} style={styles.grey} onPress={() => press()}>
            {keywords}
          </Text>
        </ScrollView>
      )}
      <Text variant="strong" numberOfLines={2} style={styles.title}>
        {item.article_title}
      </Text>
    </>
  );
}

interface OpenProps extends Pick<ArticleProps, 'item' | 'viewArticleDetails'> {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export function OpensArticle({ item, viewArticleDetails, style, children }: OpenProps) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={item.article_title}
      style={({ pressed }) => [style, pressed && styles.pressed]}
      onPress={() => viewArticleDetails()}
    >
      <ArticlePress value={viewArticleDetails}>{children}</ArticlePress>
    </Pressable>
  );
}

export function ArticleActions(props: ArticleProps & { style?: StyleProp<ViewStyle> }) {
  const { item, isSaved = false, saveArticle, removeArticle, shareArticle } = props;
  return (
    <View pointerEvents="box-none" style={[styles.actions, props.style]}>
      <Bookmark
        title={item.article_title}
        isSaved={isSaved}
        onPress={() => (isSaved ? removeArticle : saveArticle)?.(item.article_id)}
      />
      {shareArticle && (
        <>
          <View style={styles.divider} />
          <IconButton
            icon="share-variant-outline"
            size={20}
            label={`Share ${item.article_title}`}
            onPress={shareArticle}
          />
        </>
      )}
    </View>
  );
}

/** An article as it stands among the picks of a post. */
export function ArticleSummary({ item }: { item: PEMArticleRecord }) {
  const uri = item.thumbnail_presigned_view || item.article_media_presigned_url?.[0];
  return (
    <>
      <Cover uri={uri} style={styles.picture} />
      <View style={styles.words}>
        <ArticleWords item={item} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  keywords: { flexGrow: 0, marginBottom: 2 },
  grey: { color: palette.warmGrey },
  title: { minHeight: 40 },
  pressed: { opacity: 0.7 },
  actions: { flexDirection: 'row', alignItems: 'center' },
  divider: { width: 1, height: 16, marginHorizontal: 4, backgroundColor: palette.warmGrey3 },
  picture: { width: 96, height: 80, borderRadius: 8 },
  words: { flex: 1, marginHorizontal: 12 },
});
