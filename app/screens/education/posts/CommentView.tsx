/*
 * Shows the comments under a post and lets a doctor edit or delete them in place. `Comments`
 * chooses how many are visible and gives each one its own `CommentView`, which keeps its mode and
 * the words being typed. Changes leave through `actions`, and the new text comes back with the
 * `comments` prop. Without `actions` there are no dots and no menu, so the editing modes can't be
 * reached. `CommentField` is the bare input, used for new comments as well.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { parseBoolean } from '@/core/text';
import { palette } from '@/core/theme';
import { timeDifference } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { PersonAvatar } from '../parts/Avatars';
import { TextButton } from '../parts/TextButton';
import { type ContentCommentRecord, type Id, listOf } from '../records';
import { EditMenu } from './EditMenu';
import { publicName } from './postRules';

const SHOWN_AT_FIRST = 2;

/** Patients have none. */
interface CommentActions {
  /** Answers whether the new words were kept. */
  editComment: (comment_id: Id, text: string) => Promise<boolean>;
  /**
   * Gives no answer; the comment disappears when the caller passes a list without it.
   */
  deleteComment: (comment_id: Id) => void;
}

interface FieldProps {
  label: string;
  button: string;
  text: string;
  onChangeText: (text: string) => void;
  /**
   * Called without the text: the owner of `text` sends what it holds.
   */
  submit: () => void;
}

export function CommentField({ label, button, text, onChangeText, submit }: FieldProps) {
  // Blocks the button and the keyboard's submit key alike. Three spaces count as blank, but the
  // spaces around real words are not removed here.
  const isBlank = text.trim() === '';
  return (
    <View style={styles.field}>
      <TextInput
        autoFocus
        accessibilityLabel={label}
        placeholder={label}
        placeholderTextColor={palette.warmGrey}
        value={text}
        style={textStyle('default', styles.input)}
        onChangeText={onChangeText}
        onSubmitEditing={isBlank ? undefined : submit}
      />
      <TextButton title={button} disabled={isBlank} style={styles.submit} onPress={submit} />
    </View>
  );
}

function CommentView({ item, actions }: { item: ContentCommentRecord; actions?: CommentActions }) {
  // A single mode instead of several flags, so the menu and the field can't both be open. The
  // usual way is shown, menu, editing, sending and back to shown.
  const [mode, setMode] = useState<'shown' | 'menu' | 'editing' | 'sending'>('shown');
  // Kept while sending and after a refusal, so the writer's words aren't lost.
  const [typed, setTyped] = useState('');
  const name = publicName(item);
  const edited = parseBoolean(item.is_edited) ? ' ● Edited' : '';

  const post = async () => {
    // Closes the field at once and shows the typed words in place of the old comment until the
    // answer is there.
    setMode('sending');
    const isKept = await actions?.editComment(item.comment_id, typed);
    // The dots stay usable while sending, so the mode may have moved on by now. The answer counts
    // only if it is still 'sending': kept words lead to 'shown', refused ones back to the field
    // with the text intact. If the menu was opened meanwhile, it stays open.
    setMode((now) => (now === 'sending' ? (isKept ? 'shown' : 'editing') : now));
  };

  return (
    <View style={styles.comment}>
      <PersonAvatar name={item.user_full_name} />
      <View style={styles.bubble}>
        <View style={actions && styles.besideDots}>
          {name !== '' && <Text variant="strong">{name}</Text>}
          <Text variant="caption">{`${timeDifference(item.updated_at || item.created_at)}${edited}`}</Text>
        </View>
        {mode === 'editing' ? (
          <>
            <CommentField
              label="Edit Comment"
              button="Post"
              text={typed}
              onChangeText={setTyped}
              submit={post}
            />
            <TextButton
              title="Cancel"
              variant="action"
              color={palette.navyTwo}
              style={styles.cancel}
              onPress={() => setMode('shown')}
            />
          </>
        ) : (
          <Text variant="card" style={actions && name === '' && styles.besideDots}>
            {mode === 'sending' ? typed : item.comment}
          </Text>
        )}
        {actions && (
          <IconButton
            icon="dots-horizontal"
            size={20}
            label={`Options of the comment ${item.comment}`}
            style={styles.dots}
            onPress={() => setMode('menu')}
          />
        )}
        {actions && mode === 'menu' && (
          <EditMenu
            noun="Comment"
            style={styles.menu}
            onEdit={() => {
              // Filled at this moment and not at mounting, so that editing starts from the comment
              // as it now stands. The menu closes itself before it calls this, so 'editing' is set
              // last and holds.
              setTyped(item.comment);
              setMode('editing');
            }}
            onDelete={() => actions.deleteComment(item.comment_id)}
            onClose={() => setMode('shown')}
          />
        )}
      </View>
    </View>
  );
}

interface Props {
  /**
   * Undefined as long as the comments of a post haven't been read.
   */
  comments: ContentCommentRecord[] | undefined;
  actions?: CommentActions;
}

/** The first two comments of a post, and all of them once that was asked for. */
export function Comments({ comments, actions }: Props) {
  // Goes one way: once opened the list stays open, and comments that are added later show up too.
  const [isOpen, setIsOpen] = useState(false);
  const all = listOf(comments);
  // Of 5 comments the first 2 are drawn, with "2 of 5" beside the link. With 2 or fewer both
  // lengths are equal and the link is left out.
  const shown = isOpen ? all : all.slice(0, SHOWN_AT_FIRST);
  return (
    <>
      {shown.map((item) => (
        <CommentView key={item.comment_id} item={item} actions={actions} />
      ))}
      {shown.length < all.length && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="View More Comments"
          style={styles.more}
          onPress={() => setIsOpen(true)}
        >
          <Text variant="action" style={styles.link}>
            View More Comments
          </Text>
          <Text variant="caption">{`${SHOWN_AT_FIRST} of ${all.length}`}</Text>
        </Pressable>
      )}
    </>
  );
}

/**
 * The dots lie over the bubble's corner and take no room in the layout. `besideDots` therefore
 * keeps 28 free at the right of the top line, and also of the comment when there is no name above
 * to push it down.
 */
const styles = StyleSheet.create({
  comment: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingBottom: 12 },
  bubble: {
    flex: 1,
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: palette.warmGrey4,
  },
  besideDots: { marginRight: 28 },
  dots: { position: 'absolute', top: -4, right: 0 },
  menu: { top: 36, right: 4 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  input: { flex: 1, minWidth: 0, height: 44, paddingLeft: 12 },
  submit: { paddingHorizontal: 12 },
  cancel: { alignSelf: 'flex-start', marginBottom: -8 },
  more: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: -8,
    paddingHorizontal: 16,
  },
  link: { color: palette.navyTwo },
});
