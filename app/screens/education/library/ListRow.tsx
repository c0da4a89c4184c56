import { StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';
import { Cover } from '../parts/Cover';
import { ArticleActions, type ArticleProps, ArticleWords, OpensArticle } from './ArticleParts';

interface Props extends ArticleProps {
  /** A smaller picture, and nothing to save or share. */
  isFromSearch?: boolean;
  ignoreSeparater?: boolean;
}

export function ListRow({ isFromSearch = false, ignoreSeparater = false, ...article }: Props) {
  const { item } = article;
  return (
    <View style={styles.white}>
      <OpensArticle {...article} style={styles.row}>
        <Cover
          uri={item.article_media_presigned_url?.[0] || item.thumbnail_presigned_view}
          style={isFromSearch ? styles.found : styles.picture}
        />
        <View style={[styles.words, isFromSearch ? styles.centred : styles.aboveActions]}>
          <ArticleWords item={item} />
        </View>
      </OpensArticle>
      {!isFromSearch && <ArticleActions {...article} style={styles.actions} />}
      {!ignoreSeparater && <View style={styles.line} />}
    </View>
  );
}

const styles = StyleSheet.create({
  white: { backgroundColor: palette.white },
  row: { flexDirection: 'row', gap: 12, paddingVertical: 12, paddingHorizontal: 16 },
  picture: { width: 90, height: 90, borderRadius: 8 },
  found: { width: 80, height: 80, borderRadius: 10 },
  words: { flex: 1 },
  centred: { justifyContent: 'center' },
  aboveActions: { paddingBottom: 32 },
  actions: { position: 'absolute', left: 104, bottom: 2 },
  line: { height: 1, marginLeft: 16, backgroundColor: palette.whiteTwo },
});
