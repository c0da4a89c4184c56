import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { optimistic } from '@/core/requests/optimistic';
import { UserData } from '@/core/session/userData';
import { useDispatch } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { muLikeDislike } from '@/services/updates';
import type { MedJournalRecord } from '../records';
import { isAccepted } from '../refusal';
import { SET_LIKE_DISLIKE_MED } from '../slice';
import { useMedTheme } from '../theme/useMedTheme';
import { isLiked, withOtherReaction } from './journal';

interface Props {
  article: MedJournalRecord;
  /** For a host that keeps the article itself; the store's lists hear of it anyway. */
  likeDislikeTapped?: (changed: MedJournalRecord) => void;
}

/** The number of likes; a press gives the doctor's own, or takes it back. */
export function LikeCountView({ article, likeDislikeTapped }: Props) {
  const dispatch = useDispatch();
  const { backgroundColor, BW_Color } = useMedTheme();
  const liked = isLiked(article);
  const color = liked ? palette.primary : BW_Color;
  const count = article.reaction_count ?? 0;

  const show = (payload: MedJournalRecord) => {
    dispatch({ type: SET_LIKE_DISLIKE_MED, payload });
    likeDislikeTapped?.(payload);
  };
  const react = () => {
    const changed = withOtherReaction(article);
    const journal_id = article.journal.id;
    const { reaction } = changed.journal_reaction;
    void optimistic({
      key: `reaction ${journal_id}`,
      apply: () => show(changed),
      undo: () => show(article),
      call: () => muLikeDislike({ journal_id, user_id: UserData.user_id, reaction }),
      accept: isAccepted,
    });
  };

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${liked ? 'Liked' : 'Like'}, ${count}`}
      hitSlop={9}
      style={[styles.pill, { backgroundColor }]}
      onPress={react}
    >
      <Icon name={liked ? 'thumb-up' : 'thumb-up-outline'} size={14} color={color} />
      <Text variant="action" style={{ color }} text={String(count)} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    minWidth: 60,
    height: 27,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 8,
    borderRadius: 14,
  },
});
