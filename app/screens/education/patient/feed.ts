/*
 * Reads and changes the patient's posts in the store. A whole list is sent as an array, a single
 * post with its id and position, and the reducer tells the two apart by that shape. Saving and
 * liking hand `editPosts` to the shared reaction helpers, which change the held posts through it;
 * once they report success, the lists that depend on the result are read again.
 */
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { pemContentLikePatient } from '@/services/education';
import { reloadSection, savedByPatient } from '../library/lists';
import type { PostEdit } from '../params';
import { SET_PATIENT_CONTENT } from '../patientFeedSlice';
import { like, switchBookmark } from '../posts/reactions';
import type { SharedContentRecord } from '../records';
import { FETCH_PATIENT_CONTENT_COMMENTS, FETCH_PATIENT_CONTENT_LIKES } from '../worker';

/** The patient's posts lie in the store, so that the feed and an open post always show the same. */

export const heldPosts = () => AppStore.getState().PEMPatientContentReducer.content;

export const setPosts = (payload: SharedContentRecord[]) =>
  void AppStore.dispatch({ type: SET_PATIENT_CONTENT, payload });

function putPost(type: string, item: SharedContentRecord, index: number): void {
  // The reducer finds the post by the id and not by `index`, but it ignores an update whose index
  // is missing or negative.
  const payload = { index, item, doctorSharedContentId: item.doctor_shared_content_id };
  AppStore.dispatch({ type, payload });
}

export function fetchReactions(item: SharedContentRecord, index: number): void {
  putPost(FETCH_PATIENT_CONTENT_LIKES, item, index);
  putPost(FETCH_PATIENT_CONTENT_COMMENTS, item, index);
}

function editPosts(edit: PostEdit): void {
  heldPosts().forEach((post, index) => {
    const item = edit(post);
    // An edit gives back the very same object for a post it doesn't concern, so identity decides
    // what is dispatched. The loop runs over the array as it was at the start, since the reducer
    // builds a new one for each change.
    if (item !== post) putPost(SET_PATIENT_CONTENT, item, index);
  });
}

export async function switchSaved(post: SharedContentRecord): Promise<void> {
  if (await switchBookmark('patient', post, editPosts)) reloadSection(savedByPatient);
}

export async function likeArticle(post: SharedContentRecord): Promise<void> {
  const { doctor_shared_content_id } = post;
  // The request below carries just the post's id; this record of the patient goes to `like`
  // instead.
  const liker = {
    user_type: '2',
    user_id: UserData.user_id ?? '',
    user_full_name: UserData.patient_name ?? '',
    user_email: UserData.login_email,
    phone_no: UserData.user_name ?? '',
  };
  const call = () => pemContentLikePatient({ doctor_shared_content_id });
  if (await like(post, { call, liker, success: 'Liked Successsfully' }, editPosts)) {
    // Reads the likes again from the server. The 0 is not the post's place in the feed; the update
    // finds its post by id.
    putPost(FETCH_PATIENT_CONTENT_LIKES, post, 0);
  }
}
