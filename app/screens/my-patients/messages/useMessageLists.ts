/*
 * Gathers what a doctor needs to write to patients: templates, sent messages, contacts and groups.
 * Replies pass through small readers that fill gaps before the screen sees a record, and groups
 * are also narrowed to those on offer. The caller gets the four loaders as they are, to read
 * `face` and `data` from, and one `reload` across them.
 */
import { useLoader } from '@/core/requests/load';
import { useLoaded } from '@/core/requests/useLoaded';
import { fetchCareTemplate, getSms, listGroupForMessage } from '@/services/patients';
import type { ReplyOf } from '@/services/request';
import { env } from '@/services/settings';
import { readGroup } from '../contacts/contacts';
import { useContacts } from '../contacts/useContacts';
import { groupChangesSettled } from '../groups/groupChanges';
import type { CareTemplate, PatientGroup, SentSmsRecord } from '../records';
import { markRecipientsFresh } from './reentry';

/**
 * A field that is missing or null becomes empty text, so the screen can treat both as strings.
 */
const readTemplate = ({ title, message_body }: Partial<CareTemplate>): CareTemplate => ({
  title: title ?? '',
  message_body: message_body ?? '',
});

const readSent = ({
  msg_reciever,
  created_at,
  message,
  title,
}: Partial<SentSmsRecord>): SentSmsRecord => ({
  msg_reciever: msg_reciever ?? '',
  created_at: created_at ?? '',
  message: message ?? '',
  title: title ?? '',
});

export async function askForGroups(doctor_id: string) {
  // The request goes out only once this promise resolves; if it rejects, nothing is asked.
  await groupChangesSettled();
  return listGroupForMessage({ doctor_id });
}

/** Those that can get a message. */
export const offeredGroups = ({
  group_list,
}: ReplyOf<typeof listGroupForMessage>): PatientGroup[] =>
  (group_list ?? []).map(readGroup).filter(({ status }: PatientGroup) => Number(status) === 1);

/** All that the message screen loads; each list comes, or fails, by itself. */
export function useMessageLists(doctor_id: string) {
  const templates = useLoaded<CareTemplate[]>([doctor_id], async (need) => {
    const { care_templates } = await need(() =>
      fetchCareTemplate({
        'authorizer-principal-id': { user_type: 1 },
        doctor_id: String(doctor_id),
        template_id: env.careTemplateSetId,
      }),
    );
    return care_templates.map(readTemplate);
  });
  const sent = useLoaded<SentSmsRecord[]>([doctor_id], async (need) => {
    const { sent_messages } = await need(() =>
      getSms({ appointment_date: '', 'authorizer-principal-id': { user_type: '1' }, doctor_id }),
    );
    return (sent_messages ?? []).map(readSent);
  });
  const contacts = useContacts(doctor_id);
  const groups = useLoaded<PatientGroup[]>([doctor_id], async (need) => {
    const reply = await need(() => askForGroups(doctor_id));
    // Reached only when the reply has come: a rejected request skips it.
    markRecipientsFresh();
    return offeredGroups(reply);
  });
  // Both must be loading: the first of the two to finish or fail ends it. Templates and sent
  // messages don't count.
  useLoader('busy', contacts.face === 'loading' && groups.face === 'loading');

  const reload = () => {
    // Templates that came with at least one row are kept; the other lists are asked for again each
    // time.
    if (templates.face !== 'ready' || templates.data.length === 0) void templates.reload();
    for (const list of [sent, contacts, groups]) void list.reload();
  };
  return { templates, sent, contacts, groups, reload };
}
