import { type Answer, ask } from '@/core/requests/ask';
import {
  pemPatientRemoveArticleContent,
  pemPatientSaveArticleContent,
  pemRemoveArticleContent,
  pemSaveArticleContent,
} from '@/services/education';
import { sayDone, sayFailed } from '../messages';
import type { Id } from '../records';

export type Reader = 'doctor' | 'patient';

const ALREADY_SAVED = 400;

const services = {
  doctor: { save: pemSaveArticleContent, remove: pemRemoveArticleContent },
  patient: { save: pemPatientSaveArticleContent, remove: pemPatientRemoveArticleContent },
};

/** The request that saves an article or removes it, and the codes by which that has come about. */
export function savingRequest(reader: Reader, article_id: Id, toSave: boolean) {
  const { save, remove } = services[reader];
  return {
    call: () => (toSave ? save : remove)({ article_id }),
    accept: toSave ? [200, ALREADY_SAVED] : [200, 204],
    say: false,
  };
}

export function saySaving(answer: Answer, toSave: boolean): void {
  if (!answer.ok) sayFailed(answer);
  else if (!toSave) sayDone('Article removed successfully');
  else if (Number(answer.reply.statusCode) === ALREADY_SAVED) sayDone('Article is already saved');
  else sayDone('Article saved successfully');
}

/** A list's bookmarks follow the backend alone: it is read again after any answer. */
export async function setArticleSaved(
  reader: Reader,
  article_id: Id,
  toSave: boolean,
  reload: () => void,
): Promise<void> {
  const { call, ...manner } = savingRequest(reader, article_id, toSave);
  const answer = await ask(call, { ...manner, loader: 'busy' });
  saySaving(answer, toSave);
  if (answer.reply) reload();
}
