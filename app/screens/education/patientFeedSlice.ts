import { isSameId } from '@/core/records/ids';
import type { Action } from '@/core/store/action';
import type { Id, SharedContentRecord } from './records';

export const SET_PATIENT_CONTENT = 'SET_PATIENT_CONTENT';
/** An empty step that workers may put before a request; nothing answers to it. */
export const SET_YEILD_PUT = 'SET_YEILD_PUT';

/** One changed post; the position only tells it from a whole feed. */
export interface PostUpdate {
  item: SharedContentRecord;
  index: number;
  doctorSharedContentId: SharedContentRecord['doctor_shared_content_id'];
}

const initialState = { content: [] as SharedContentRecord[] };

export type PEMPatientContentState = typeof initialState;

export const isPost = (post: SharedContentRecord, id: Id): boolean =>
  isSameId(post.doctor_shared_content_id, id);

const isUpdate = (payload: Partial<PostUpdate> | undefined): payload is PostUpdate =>
  typeof payload?.index === 'number' && payload.index >= 0;

/** What doctors have shared with the signed-in patient. */
export function PEMPatientContentReducer(
  state: PEMPatientContentState = initialState,
  { type, payload }: Action,
): PEMPatientContentState {
  if (type !== SET_PATIENT_CONTENT) return state;
  if (Array.isArray(payload)) return { ...state, content: [...payload] };
  if (!isUpdate(payload)) return state;
  const { item, doctorSharedContentId } = payload;
  return {
    ...state,
    content: state.content.map((post) =>
      isPost(post, doctorSharedContentId) ? { ...item } : post,
    ),
  };
}
