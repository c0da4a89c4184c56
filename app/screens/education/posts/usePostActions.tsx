import { useState } from 'react';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import type { ContentPersonRecord, SharedContentRecord } from '../records';
import { type PostHolder, postActions } from './doctorPosts';
import { EditPostModal } from './EditPostModal';
import { PersonListModal } from './PersonListModal';

/**
 * All that a doctor's card can ask for, and the dialogs that it opens. The actions stay the same for as
 * long as the screen lives, so that a card is drawn again only when its own post changes.
 */
export function usePostActions(navigation: AppNavigation, holder: PostHolder) {
  const [people, setPeople] = useState<{ heading: string; list: ContentPersonRecord[] }>();
  const [edited, setEdited] = useState<SharedContentRecord>();

  const [actions] = useState(() => {
    const show = (title: string, list: ContentPersonRecord[] | undefined) => {
      if (list?.length) setPeople({ heading: `${title} (${list.length})`, list });
    };
    return {
      ...postActions(holder),
      showLikedByList: (post: SharedContentRecord) => show('Liked By', post.like_details),
      showShareByList: (post: SharedContentRecord) => show('Shared With', post.shared_details),
      editBttnPressed: (post: SharedContentRecord) => setEdited(post),
      shareWithPatient: (item: SharedContentRecord) =>
        openRoute(navigation, 'AddPatientShareContent', { isShareMyContent: true, item }),
    };
  });

  const dialogs = (
    <>
      {people && <PersonListModal {...people} close={() => setPeople(undefined)} />}
      {edited && (
        <EditPostModal
          title={edited.shared_text ?? ''}
          // A save that was left may end while another post is being edited.
          close={() => setEdited((now) => (now === edited ? undefined : now))}
          saveAction={(text) => actions.editPostApi(edited.doctor_shared_content_id, text)}
        />
      )}
    </>
  );
  return { actions, dialogs };
}

export type PostActions = ReturnType<typeof usePostActions>['actions'];
