import { StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';
import { Cover } from '../parts/Cover';
import { ArticleActions, type ArticleProps, ArticleWords, OpensArticle } from './ArticleParts';

export function ListTile({ width, ...article }: ArticleProps & { width: number }) {
  return (
    <View style={[styles.card, { width }]}>
      <OpensArticle {...article}>
        <Cover uri={article.item.thumbnail_presigned_view} style={styles.picture} />
        <View style={styles.words}>
          <ArticleWords item={article.item} />
        </View>
      </OpensArticle>
      <ArticleActions {...article} style={styles.actions} />
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  picture: { height: 150 },
  words: { paddingTop: 12, paddingHorizontal: 16 },
  actions: { marginTop: 'auto', paddingHorizontal: 2 },
});
