/*
 * Draws one post for the doctor who shared it, in the feed or on its own page, with everything
 * that can be done to it. The card itself holds the open menu, the comment field and its draft.
 * Each change goes out through `actions`, and the result returns as a new `contentItem`. The
 * head's bookmark and dots appear in the feed alone, so the menu for editing and deleting is
 * reachable only there.
 */
import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { useProfile } from '@/core/session/useProfile';
import { camelCaseName, parseBoolean } from '@/core/text';
import { timeDifference } from '@/core/time/times';
import { OwnAvatar } from '../parts/Avatars';
import { Bookmark } from '../parts/Bookmark';
import type { SharedContentRecord } from '../records';
import {
  ActionRow,
  actionStyle,
  Counter,
  Counters,
  LikeButton,
  PostBody,
  PostFrame,
  PostHead,
} from './CardParts';
import { CommentField, Comments } from './CommentView';
import { EditMenu } from './EditMenu';
import { sharedWithName } from './postRules';
import type { PostActions } from './usePostActions';

interface Props {
  contentItem: SharedContentRecord;
  /**
   * Compared by identity like the other props: a new object on each draw would make `memo` useless
   * and redraw all the cards.
   */
  actions: PostActions;
  /** In the feed. The post's own page has `mediaContent` instead, and its own bookmark and menu. */
  postOnPress?: (post: SharedContentRecord) => void;
  /**
   * Has no effect together with `postOnPress`, because the body then draws the feed's picture.
   */
  mediaContent?: ReactNode;
}

/** A post as the doctor who shared it sees it. */
export const ContentCard = memo(function ContentCard(props: Props) {
  const { contentItem: post, actions, postOnPress } = props;
  const id = post.doctor_shared_content_id;
  const profile = useProfile();
  const [isMenuOpen, setIsMenuOpen] = useState(false);
  const [isCommenting, setIsCommenting] = useState(false);
  // Kept apart from `isCommenting`, so closing the field with the Comment button and opening it
  // again brings back the unsent words.
  const [draft, setDraft] = useState('');
  // Its absence marks the post's own page for the frame, the head, the body and the comment
  // counter.
  const open = postOnPress && (() => postOnPress(post));

  const commentSendAction = async () => {
    // Cleared and closed before the request, so the same words can't be sent by a second press.
    // `draft` in this function still holds the words that were sent.
    setDraft('');
    setIsCommenting(false);
    // The answer tells whether the comment was kept; if so, the field stays as the doctor has left
    // it since.
    if (await actions.addComment(id, draft)) return;
    // After a refusal the sent words return, unless something new was typed in the meantime. If
    // "Rest well" was refused and the field is still empty, it shows "Rest well" again; if it
    // holds "Hello" by then, "Hello" stays.
    setDraft((typedSince) => typedSince || draft);
    // Opens the field again, as the returned words would otherwise be out of sight.
    setIsCommenting(true);
  };

  return (
    <PostFrame isPage={!open}>
      <PostHead
        avatar={<OwnAvatar />}
        name={camelCaseName(profile).name}
        line={`You shared with ${sharedWithName(post.shared_details)} ● ${timeDifference(post.created_at)}`}
      >
        {open && post.article_id ? (
          <Bookmark
            title={post.article_title}
            isSaved={parseBoolean(post.article_bookmarked)}
            onPress={() => actions.switchSaved(post)}
          />
        ) : null}
        {open && (
          <IconButton
            icon="dots-horizontal"
            label="Post options"
            size={22}
            onPress={() => setIsMenuOpen(true)}
          />
        )}
      </PostHead>
      <PostBody post={post} open={open} media={props.mediaContent} fit="cover" />
      <Counters>
        <Counter
          of={post.like_details}
          label="Like(s)"
          onPress={() => actions.showLikedByList(post)}
        />
        <Counter of={post.comments} label="Comment(s)" onPress={open} />
        <Counter
          of={post.shared_details}
          label="Share(s)"
          onPress={() => actions.showShareByList(post)}
        />
      </Counters>
      <ActionRow>
        <LikeButton isLiked={post.isLiked} onPress={() => actions.likeArticle(post)} />
        <IconButton
          icon="comment-outline"
          size={20}
          label="Comment"
          text="Comment"
          style={actionStyle}
          onPress={() => setIsCommenting(!isCommenting)}
        />
        <IconButton
          icon="share-variant-outline"
          size={20}
          label="Share again"
          text="Share"
          style={actionStyle}
          onPress={() => actions.shareWithPatient(post)}
        />
      </ActionRow>
      {isCommenting && (
        <View style={styles.commentBox}>
          <OwnAvatar />
          <View style={styles.field}>
            <CommentField
              label="Write a comment…"
              button="Send"
              text={draft}
              onChangeText={setDraft}
              submit={commentSendAction}
            />
          </View>
        </View>
      )}
      <Comments
        comments={post.comments}
        actions={{
          // The comment list knows just the comment's id, so the post's id is added here. The
          // promise has to be returned, because the comment waits for it to choose between showing
          // the new words and reopening its field.
          editComment: (comment_id, text) => actions.editCommentApi(id, comment_id, text),
          deleteComment: (comment_id) => actions.delCommentApi(id, comment_id),
        }}
      />
      {isMenuOpen && (
        <EditMenu
          style={styles.menu}
          onEdit={() => actions.editBttnPressed(post)}
          onDelete={() => actions.delPostApi(id)}
          onClose={() => setIsMenuOpen(false)}
        />
      )}
    </PostFrame>
  );
});

/**
 * `CommentField` sets no width of its own in the row, so the wrapper in `field` gives it the space
 * beside the avatar.
 */
const styles = StyleSheet.create({
  commentBox: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    paddingBottom: 12,
  },
  field: { flex: 1 },
  menu: { top: 52, right: 12 },
});
