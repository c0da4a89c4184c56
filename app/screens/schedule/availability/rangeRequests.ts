import { rupees } from '@/core/money';
import { showSnackBar } from '@/core/notices/snackbar';
import { getSlotType } from '@/core/records/consultationLabels';
import { type Answer, ask, type Call } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import type { Acting } from '@/core/session/acting';
import { palette } from '@/core/theme';
import type { ReplyWith } from '@/services/request';
import {
  addSlotsByConsultationType,
  addSlotsByProcedureId,
  deleteSlotsByConsultationType,
  deleteSlotsByProcedureId,
  getSlotsByConsultationType,
  getSlotsByProcedureId,
} from '@/services/schedule';
import { asOneWrite } from '@/services/unanswered';
import { durationLabel, getConsultationDuration, procedureSlotType } from '../durations';
import { readSettings } from '../fees/readSettings';
import { isProcedure } from '../pickerEntries';
import type { ConflictingSchedule, DoctorSchedule, Id, ProcedurePickerEntry } from '../records';
import { placeOf, sending } from '../requests';
import {
  addBody,
  deleteBody,
  deletionText,
  draftOf,
  type RangeDraft,
  type RangeOwner,
} from './ranges';

/** What the screen shows of one type or procedure. */
export interface Availability {
  /** None while a type has no usable settings: nothing can be added then. */
  owner?: RangeOwner;
  duration: string;
  consultationFees: string;
  addedSlots: DoctorSchedule[];
}

const NO_RANGES = [404, 503];

const operationsOf = (entry: ProcedurePickerEntry) =>
  isProcedure(entry)
    ? { list: getSlotsByProcedureId, add: addSlotsByProcedureId, remove: deleteSlotsByProcedureId }
    : {
        list: getSlotsByConsultationType,
        add: addSlotsByConsultationType,
        remove: deleteSlotsByConsultationType,
      };

async function termsOf(need: Need, who: Acting, entry: ProcedurePickerEntry) {
  if (isProcedure(entry)) {
    const minutes = getConsultationDuration(entry.consultation_duration, true);
    return { slotType: procedureSlotType(entry), minutes, fee: String(entry.fees ?? '') };
  }
  const records = await readSettings(need, who, entry.consultation_type!);
  if (records.length !== 1) return undefined;
  const slotType = getSlotType(records[0].slot_type ?? '');
  return {
    slotType,
    minutes: getConsultationDuration(slotType),
    fee: rupees(records[0].fees ?? ''),
  };
}

type Ranges = ReplyWith<{ RequestData: DoctorSchedule[] }>;

const rangesCall = (
  who: Acting,
  entry: ProcedurePickerEntry,
  slotType: string | number,
): Call<Ranges> =>
  sending(operationsOf(entry).list, {
    consultation_type: entry.consultation_type,
    ...(isProcedure(entry) && { procedure_id: entry.id }),
    slot_type: slotType,
    ...placeOf(who),
  });

export async function readAvailability(
  need: Need,
  who: Acting,
  entry: ProcedurePickerEntry,
): Promise<Availability> {
  const terms = await termsOf(need, who, entry);
  if (!terms) return { duration: '_', consultationFees: '_', addedSlots: [] };
  const { slotType, minutes, fee } = terms;
  const reply = await need(rangesCall(who, entry, slotType), { none: NO_RANGES });
  const ranges: DoctorSchedule[] = reply ? reply.RequestData : [];
  return {
    owner: { who, entry, slotType, minutes },
    duration: durationLabel(minutes),
    consultationFees: fee,
    addedSlots: ranges.map((range) => ({ ...range, days: range.days ?? [] })),
  };
}

/** The ranges that this one overlaps; nothing when that can't be told, which is then said. */
export async function hitCheckConflict(owner: RangeOwner, draft: RangeDraft) {
  const body = { ...addBody(owner, draft), check_is_conflicting: true };
  const answer = await ask(sending(operationsOf(owner.entry).add, body));
  if (!answer.ok) return undefined;
  const conflicts: ConflictingSchedule[] = answer.reply.conflicting_schedules ?? [];
  return conflicts.map((range) => ({ ...range, days: range.days ?? [] }));
}

type Outcome = Pick<Answer, 'message'> & { is: 'done' | 'refused' | 'unknown' };

const valuesOf = ({ startTime, endTime, dates, weekDays }: RangeDraft) =>
  [startTime, endTime, dates.start, dates.end, ...weekDays].join();

/** An answer that was lost says nothing: the ranges tell whether this one has come or gone. */
async function change(
  { who, entry, slotType }: RangeOwner,
  range: RangeDraft,
  isAdded: boolean,
  call: Call,
): Promise<Outcome> {
  const { ok, reply, message } = await ask(call, { loader: 'busy', say: false });
  if (reply) return { is: ok ? 'done' : 'refused', message };
  const list = await ask(rangesCall(who, entry, slotType), {
    loader: 'busy',
    accept: [200, ...NO_RANGES],
    say: false,
  });
  if (!list.ok) return { is: 'unknown', message };
  const ranges: DoctorSchedule[] = list.reply.RequestData ?? [];
  const isThere = ranges.some(
    (each) => valuesOf(draftOf({ ...each, days: each.days ?? [] })) === valuesOf(range),
  );
  return isThere === isAdded ? { is: 'done', message: '' } : { is: 'refused', message };
}

const add = (owner: RangeOwner, draft: RangeDraft, overwritten?: Id[]) =>
  change(
    owner,
    draft,
    true,
    sending(operationsOf(owner.entry).add, addBody(owner, draft, overwritten)),
  );

const remove = (owner: RangeOwner, range: DoctorSchedule, values = draftOf(range)) =>
  change(owner, values, false, sending(operationsOf(owner.entry).remove, deleteBody(owner, range)));

export async function deleteSlots(owner: RangeOwner, range: DoctorSchedule): Promise<void> {
  const { is, message } = await remove(owner, range);
  const isType = !isProcedure(owner.entry);
  if (is !== 'done') showSnackBar(message, palette.lightRed);
  else if (message && isType) {
    showSnackBar(deletionText(message, owner.entry.consultation_type!), palette.lightRed);
  }
}

/**
 * Adds a range, in the place of an old one where that is given. The backend knows no change: the old
 * one is deleted first, and put back when the new one can't be added.
 */
export const addSlots = (...range: Parameters<typeof replaceRange>) =>
  asOneWrite(() => replaceRange(...range));

async function replaceRange(
  owner: RangeOwner,
  draft: RangeDraft,
  overwritten: Id[],
  old?: DoctorSchedule,
): Promise<void> {
  const { entry } = owner;
  if (old) {
    const values = draftOf(old);
    const sent = { ...old, start_time: values.startTime, end_time: values.endTime };
    const { is, message } = await remove(owner, sent, values);
    if (is === 'refused') return showSnackBar(message, palette.lightRed);
    if (is === 'unknown') return putBack(owner, values, message);
  }
  const { is, message } = await add(owner, draft, overwritten);
  if (is === 'done') {
    const ofProcedure = old ? 'Time Slot updated successfully' : message;
    const ofType = `Slots added successfully for ${entry.procedure_name}`;
    showSnackBar((isProcedure(entry) && ofProcedure) || ofType, palette.successColor);
  } else if (old) {
    await putBack(owner, draftOf(old), message);
  } else {
    showSnackBar(message, palette.indicator);
  }
}

async function putBack(owner: RangeOwner, old: RangeDraft, reason: string): Promise<void> {
  const { is } = await add(owner, old);
  const text =
    is === 'done'
      ? `The time slot was not changed: ${reason}`
      : `${reason}. The earlier time slot ${old.startTime} - ${old.endTime} could not be put back: please check your time slots`;
  showSnackBar(text, palette.indicator);
}
