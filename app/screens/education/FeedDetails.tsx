import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Screen } from '@/components/Screen';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useBusEvent } from '@/core/store/hooks';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { viewContentFeed } from '@/services/education';
import type { PostEdit } from './params';
import { DarkBar } from './parts/Bars';
import { Bookmark } from './parts/Bookmark';
import { PostMedia } from './posts/CardParts';
import { ContentCard } from './posts/ContentCard';
import { completePost } from './posts/doctorPosts';
import { EditMenu } from './posts/EditMenu';
import { POST_EDITED } from './posts/edits';
import { usePostActions } from './posts/usePostActions';

/** One post of the doctor's on a page of its own. Every change is made in the feed beneath too. */
export function FeedDetails({ navigation, route: { params } }: ScreenProps<'FeedDetailsScreen'>) {
  const [post, setPost] = useState(params.item);
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  // An answer to the feed's own request may come after this page.
  useBusEvent(POST_EDITED, (change: PostEdit) => setPost(change));
  const edit = params.updateContentFeed ?? setPost;
  useOnChange([], () => void completePost(post, edit));
  const { actions, dialogs } = usePostActions(navigation, {
    edit,
    remove: (id) => {
      params.delPost?.(id);
      if (navigation.isFocused()) navigation.goBack();
    },
    likedText: 'Liked Successsfully',
  });

  return (
    <Screen variant="scroll" backgroundColor={palette.white}>
      <DarkBar title={post.article_title} goBack={navigation.goBack}>
        {post.article_id ? (
          <Bookmark
            title={post.article_title}
            isSaved={parseBoolean(post.article_bookmarked)}
            color={palette.white}
            onPress={() => actions.switchSaved(post)}
          />
        ) : null}
        <IconButton
          icon="dots-horizontal"
          label="Post options"
          color={palette.white}
          size={22}
          onPress={() => setIsMenuOpen(true)}
        />
      </DarkBar>
      <ContentCard
        contentItem={post}
        actions={actions}
        mediaContent={<PostMedia post={post} view={viewContentFeed} />}
      />
      {isMenuOpen && (
        <EditMenu
          style={styles.menu}
          onEdit={() => actions.editBttnPressed(post)}
          onDelete={() => actions.delPostApi(post.doctor_shared_content_id)}
          onClose={() => setIsMenuOpen(false)}
        />
      )}
      {dialogs}
    </Screen>
  );
}

const styles = StyleSheet.create({ menu: { top: 52, right: 12 } });
