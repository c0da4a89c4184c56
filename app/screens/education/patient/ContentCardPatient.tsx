/*
 * Draws one shared post for a patient, either as a card in the feed or as the content of the
 * post's own page. The layout comes from the card parts that the doctor's card uses too. A like or
 * a save goes to the store functions of the feed, and the changed post comes back through the
 * props, so the card keeps no state. Comments are given no actions and the Comment button is
 * disabled, which leaves them readable but not writable.
 */
import { memo, type ReactNode } from 'react';
import { IconButton } from '@/components/IconButton';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { timeDifference } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { PersonAvatar } from '../parts/Avatars';
import { Bookmark } from '../parts/Bookmark';
import {
  ActionRow,
  actionStyle,
  Counter,
  Counters,
  LikeButton,
  PostBody,
  PostFrame,
  PostHead,
} from '../posts/CardParts';
import { Comments } from '../posts/CommentView';
import { doctorTitle } from '../posts/postRules';
import type { SharedContentRecord } from '../records';
import { likeArticle, switchSaved } from './feed';

interface Props {
  /**
   * A changed post has to arrive as a new object: `memo` compares by identity, so a post altered
   * in place would not be drawn again.
   */
  contentItem: SharedContentRecord;
  /** In the feed. The post's own page has `mediaContent` instead, and its own bookmark. */
  postOnPress?: (post: SharedContentRecord) => void;
  mediaContent?: ReactNode;
}

/** A post as a patient sees it, who may like and save it, and reads the comments. */
export const ContentCardPatient = memo(function ContentCardPatient(props: Props) {
  const { contentItem: post, postOnPress } = props;
  // Undefined on the post's own page, and that one value switches the card: no frame, no bookmark,
  // no pressable body or comment counter. In the feed the head opens the post too, but is kept out
  // of the tab order, as the body is already a button for that.
  const open = postOnPress && (() => postOnPress(post));
  return (
    <PostFrame isPage={!open}>
      <Pressable accessible={false} tabIndex={-1} onPress={open}>
        <PostHead
          avatar={
            <PersonAvatar
              name={post.doctor_full_name}
              picture={post.doctor_profile_picture_url?.[0]}
              color={palette.primary}
            />
          }
          name={doctorTitle(post.doctor_full_name)}
          line={timeDifference(post.created_at)}
        >
          {open && post.article_id ? (
            <Bookmark
              title={post.article_title}
              isSaved={parseBoolean(post.article_bookmarked)}
              onPress={() => switchSaved(post)}
            />
          ) : null}
        </PostHead>
      </Pressable>
      <PostBody post={post} open={open} media={props.mediaContent} fit="contain" />
      <Counters>
        <Counter of={post.like_details} label="Like(s)" />
        <Counter of={post.comments} label="Comment(s)" onPress={open} />
      </Counters>
      <ActionRow>
        <LikeButton isLiked={post.isLiked} onPress={() => likeArticle(post)} />
        <IconButton
          disabled
          icon="comment-outline"
          size={20}
          label="Comment"
          text="Comment"
          color={palette.warmGrey5}
          style={actionStyle}
        />
      </ActionRow>
      <Comments comments={post.comments} />
    </PostFrame>
  );
});
