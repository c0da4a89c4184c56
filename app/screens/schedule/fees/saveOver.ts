import { type Answer, ask, type Call } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { overStored } from '@/core/requests/overStored';
import type { Acting } from '@/core/session/acting';
import type { ServiceReply } from '@/services/request';
import { fetchProcedures } from '../picker/useTypeChoice';
import { type FeeForm, formOverStored, procedureForm, typeForm } from './feeForm';
import { readSettings } from './readSettings';

/** What is stored; where there is nothing, what is on show. A procedure that is gone the backend refuses. */
async function readForm(need: Need, who: Acting, form: FeeForm): Promise<FeeForm> {
  const { consultationType: type, procedureId } = form;
  if (procedureId === undefined) {
    const records = await readSettings(need, who, type);
    return records.length === 1 ? typeForm(type, records) : form;
  }
  const procedures = await fetchProcedures(need, who);
  const stored = procedures.find(({ id }) => String(id) === String(procedureId));
  return stored ? procedureForm(stored) : form;
}

/** Sends what is stored by now with the changes of the form, and shows it. */
export async function saveOver<Reply extends ServiceReply>(
  form: FeeForm,
  who: Acting,
  change: (update: (shown: FeeForm) => FeeForm) => void,
  send: (whole: FeeForm) => Call<Reply>,
): Promise<Answer<Reply>> {
  const save = overStored(
    (need) => readForm(need, who, form),
    (stored) => {
      change((shown) => formOverStored(stored, shown));
      return send(formOverStored(stored, form))();
    },
  );
  const answer = await ask(save, { loader: 'busy' });
  if (answer.ok) change((shown) => ({ ...shown, own: {} }));
  return answer;
}
