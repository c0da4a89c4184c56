/*
 * Holds the building blocks from which the doctor's and the patient's cards are put together:
 * frame, head, body, counters and action buttons. Whether a post lies in a feed or on its own page
 * is decided by the card and handed down, as `isPage` to the frame and as a missing `open` to the
 * body. In a feed the body shows a still picture that opens the post. On the post's own page the
 * caller passes media, for which `PostMedia` loads the details first.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { cardShadow } from '@/components/Card';
import { IconButton } from '@/components/IconButton';
import { ContentSpinner } from '@/components/lists/ContentSpinner';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import { usePageSides } from '@/components/usePageSides';
import { useWindowSize } from '@/components/useWindowSize';
import { useLoaded } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { ReplyWith } from '@/services/request';
import { PlayMark, SoundWave } from '../media/Marks';
import { MediaContentPEM } from '../media/MediaContentPEM';
import { Cover } from '../parts/Cover';
import type { FeedContentDetails, Id, SharedContentRecord } from '../records';
import { attachmentOf, feedPicture } from './postRules';

/** A card in a feed; on the post's own page it is the page. */
export function PostFrame({ isPage, children }: { isPage?: boolean; children: ReactNode }) {
  // The page's side padding becomes the card's margin. On the post's own page neither margin nor
  // card look is applied, but the hook still has to run.
  const marginHorizontal = usePageSides().paddingHorizontal;
  return (
    <View role="article" style={!isPage && [styles.card, { marginHorizontal }]}>
      {children}
    </View>
  );
}

interface HeadProps {
  avatar: ReactNode;
  name: string;
  line?: string;
  /**
   * Drawn after the author, whose column takes the free width and so pushes these buttons to the
   * right end.
   */
  children?: ReactNode;
}

export function PostHead({ avatar, name, line, children }: HeadProps) {
  return (
    <View style={styles.head}>
      {avatar}
      <View style={styles.author}>
        <Text variant="secondary" numberOfLines={2}>
          {name}
        </Text>
        {line ? <Text variant="caption">{line}</Text> : null}
      </View>
      {children}
    </View>
  );
}

interface BodyProps {
  post: SharedContentRecord;
  /** In a feed. The post's own page has `media` instead of the picture. */
  open?: () => void;
  /**
   * Ignored when `open` is given, since the feed draws its own picture.
   */
  media?: ReactNode;
  /**
   * How the picture fills its box on a phone; on a tablet it is 'contain' whatever is asked for
   * here.
   */
  fit: 'cover' | 'contain';
}

export function PostBody({ post, open, media, fit }: BodyProps) {
  const { shared_text, article_title } = post;
  // A card as wide as a tablet would keep only a strip of the picture.
  const { isTablet } = useWindowSize();
  // With neither text this is the last empty value, possibly an empty string. React Native takes
  // strings only inside Text, hence the `words || null` where it is drawn.
  const words = (shared_text || article_title) && (
    <View style={styles.words}>
      {shared_text ? <Text variant="strong">{shared_text}</Text> : null}
      {article_title ? <Text>{article_title}</Text> : null}
    </View>
  );
  // Without a surrounding Pressable, presses on the page reach the media itself.
  if (!open) {
    return (
      <>
        {words || null}
        {media}
      </>
    );
  }
  // Three cases follow. No picture leaves just the words; audio gets a drawn sound wave with a
  // play mark over it; anything else gets a cover, with the mark if it is playable. Nothing plays
  // in the feed, as a press anywhere on the body opens the post.
  const picture = feedPicture(post);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[shared_text, article_title].filter(Boolean).join(' ') || 'Open post'}
      onPress={open}
    >
      {words || null}
      {picture?.isAudio && (
        <View style={[styles.picture, styles.sound]}>
          <SoundWave height={140} color={palette.fentPrimary2} />
          <View style={styles.over}>
            <PlayMark size={70} />
          </View>
        </View>
      )}
      {picture && !picture.isAudio && (
        <Cover
          uri={picture.uri}
          fit={isTablet ? 'contain' : fit}
          icon="file-document-outline"
          style={styles.picture}
        >
          {picture.isPlayable && <PlayMark size={70} />}
        </Cover>
      )}
    </Pressable>
  );
}

/** The article or file of a post on its own page, with links that are fresh. */
export function PostMedia(props: {
  post: SharedContentRecord;
  /**
   * Passed in by the caller, so this component doesn't depend on which request reads the details.
   */
  view: (id: Id) => Promise<ReplyWith<{ feed_content_details: FeedContentDetails }>>;
}) {
  const { post, view } = props;
  const id = post.doctor_shared_content_id;
  // The id is the key of the loading, so another post loads its own details. A reply without
  // details becomes an empty object, and `attachmentOf` then has to decide from the post alone.
  const details = useLoaded<FeedContentDetails>(
    [id],
    async (need) => (await need(() => view(id))).feed_content_details ?? {},
  );
  if (details.face === 'ready') {
    const attachment = attachmentOf(post, details.data);
    return attachment ? <MediaContentPEM {...attachment} /> : null;
  }
  // Checked after 'ready', so an attachment that did arrive is shown in any case. A post with no
  // picture for the feed gets neither a spinner nor an error line, as there is nothing the reader
  // would be waiting for.
  if (!feedPicture(post)) return null;
  if (details.face === 'loading') return <ContentSpinner />;
  return (
    <FailedLine
      text="The content could not be loaded"
      style={styles.words}
      onRetry={details.reload}
    />
  );
}

export function Counters({ children }: { children: ReactNode }) {
  return <View style={styles.counters}>{children}</View>;
}

/**
 * Shows the length of a list, not a number from the server. A list that hasn't been read yet
 * counts as 0, so a new post shows "0 Like(s)" until its likes arrive, and then for example "3
 * Like(s)".
 */
export function Counter(props: { of: unknown[] | undefined; label: string; onPress?: () => void }) {
  const { label, onPress } = props;
  const count = props.of?.length ?? 0;
  const text = (
    <Text variant="caption">
      <Text variant="action">{`${count} `}</Text>
      {label}
    </Text>
  );
  // Without a handler it is plain text and not a button, in the same style so that the row keeps
  // its height.
  if (!onPress) return <View style={styles.counter}>{text}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${count} ${label}`}
      style={styles.counter}
      onPress={onPress}
    >
      {text}
    </Pressable>
  );
}

export function ActionRow({ children }: { children: ReactNode }) {
  return <View style={styles.actions}>{children}</View>;
}

export function LikeButton({
  isLiked = false,
  onPress,
}: {
  /**
   * Once true the button is disabled, so a like can't be taken back or sent twice from here.
   */
  isLiked?: boolean;
  onPress: () => void;
}) {
  return (
    <IconButton
      icon={isLiked ? 'thumb-up' : 'thumb-up-outline'}
      size={20}
      label={isLiked ? 'Liked' : 'Like'}
      text="Like"
      color={isLiked ? palette.primary : palette.navyTwo}
      disabled={isLiked}
      style={actionStyle}
      onPress={onPress}
    />
  );
}

/**
 * Exported for the buttons that the cards add themselves: with the same flex they share the row's
 * width equally with the like button.
 */
export const actionStyle = { flex: 1 };

const centred = { alignItems: 'center', justifyContent: 'center' } as const;

/**
 * `sound` is laid over `picture`, so audio has the same height as a cover, and `over` fills that
 * box to centre the play mark on the wave.
 */
const styles = StyleSheet.create({
  card: { marginTop: 16, borderRadius: 12, backgroundColor: palette.white, boxShadow: cardShadow },
  head: { flexDirection: 'row', paddingVertical: 12, paddingLeft: 16, paddingRight: 4 },
  author: { flex: 1, justifyContent: 'center', marginLeft: 12 },
  words: { gap: 4, paddingHorizontal: 16, paddingBottom: 12 },
  picture: { height: 200 },
  sound: { ...centred, backgroundColor: palette.navyTwo },
  over: { ...centred, position: 'absolute', inset: 0 },
  counters: { flexDirection: 'row', gap: 20, paddingHorizontal: 16 },
  counter: { height: 44, justifyContent: 'center' },
  actions: {
    flexDirection: 'row',
    marginHorizontal: 16,
    paddingVertical: 2,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
  },
});
