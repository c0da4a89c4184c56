import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, type AskOptions, ask, type Call } from '@/core/requests/ask';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { prefilled } from '@/screens/prescription/prefill';
import { forceSave } from '@/screens/prescription/save';
import type { TextualPrescription } from '@/screens/prescription/savedText';
import {
  SET_ISTEMPLATE_CHECKED,
  SET_ISTEMPLATE_UPDATED,
  SET_PRESCRIPTION_DATA,
  SET_TEMPLATE_NAME,
  SET_VACCINE_CHART,
  SET_VACCINE_CHART_NOTES,
} from '@/screens/prescription/slice';
import {
  fetchPastPrescriptionDetails,
  fetchVaccinationNotes,
  getTempData,
} from '@/services/prescription';
import type { ReplyWith, ServiceReply } from '@/services/request';
import type { PastConsultationEntry, RxTemplateEntry } from './entries';

/** A template, or what was written at another visit. */
type TextReply = ReplyWith<{ prescription_data: { textual?: TextualPrescription } }>;

/** The answer comes too late when another patient's prescription is open by then. */
async function whileOpen<Reply extends ServiceReply>(
  call: Call<Reply>,
  options: AskOptions<Reply>,
) {
  const { prescription_id } = currentPrescription();
  const answer = await ask(call, { ...options, say: false });
  return currentPrescription().prescription_id === prescription_id ? answer : undefined;
}

const textOf = ({ reply }: Answer<TextReply>): TextualPrescription =>
  reply?.prescription_data?.textual ?? {};

function fill(text: TextualPrescription, templateName: string): void {
  const source = templateName ? 'template' : 'own visit';
  put(SET_PRESCRIPTION_DATA, prefilled(text, currentPrescription(), source));
  put(SET_TEMPLATE_NAME, templateName);
  put(SET_ISTEMPLATE_CHECKED, templateName !== '');
  put(SET_ISTEMPLATE_UPDATED, false);
  void forceSave({ template_selected: true });
}

/** Fills the open prescription from a template. True when the backend has answered. */
export async function copyTemplate(entry: RxTemplateEntry): Promise<boolean> {
  const { label: template_name, template_id, prescription_id, status, appointment_id } = entry;
  const named = template_id ? { template_id } : { prescription_id, status, appointment_id };
  const answer = await whileOpen(() => getTempData({ template_name, ...named }), {
    loader: 'busy',
    fallback: 'Fetch template failed',
  });
  if (answer?.ok) fill(textOf(answer), template_name);
  else if (answer) showSnackBar(answer.message, palette.lightRed);
  return answer?.reply !== undefined;
}

/** The same from one of the patient's earlier prescriptions, with its vaccines. */
export async function copyConsultation(entry: PastConsultationEntry): Promise<boolean> {
  const { appointment_id, prescription_id, status } = entry;
  const body = { appointment_id, prescription_id, saved: status };
  const answer = await whileOpen(() => fetchPastPrescriptionDetails(body), { loader: 'busy' });
  if (answer?.ok) {
    const text = textOf(answer);
    fill(text, '');
    void copyVaccines(text.prescription_id ?? prescription_id, status === 'shared');
  } else if (answer) {
    const { reply, message } = answer;
    showSnackBar(reply?.message || reply?.errorMessage || message, palette.lightRed);
  }
  return answer?.reply !== undefined;
}

async function copyVaccines(prescriptionId: string, isShared: boolean): Promise<void> {
  const answer = await whileOpen(() => fetchVaccinationNotes({ prescriptionId, isShared }), {});
  if (!answer?.ok) return;
  const lists = Object.values(answer.reply.vaccine_chart ?? {});
  put(SET_VACCINE_CHART_NOTES, answer.reply.vaccine_notes ?? '');
  put(
    SET_VACCINE_CHART,
    lists.filter((vaccines) => Array.isArray(vaccines) && vaccines.length > 0),
  );
}
