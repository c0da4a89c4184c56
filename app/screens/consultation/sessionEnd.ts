import { persistentStore, readJson } from '@/core/storage';

/**
 * What the call and the session-end sheet tell each other. The sheet may be drawn by any screen
 * that stands over the call, so this lives outside of both.
 */

const DOCTOR_KEY = 'ExtendedTimeSlotObj';
const PATIENT_KEY = 'patientExtension';

/** The sheet is the doctor's last offer, one minute before the end. */
export let isShowOneMinPopup = false;
/** The first reminder comes three minutes before the end, not five. */
export let isFiveMinConsultation = false;
/** The next slot was free when the backend was last asked. */
export let consultationCheck = false;
/** The appointment whose time is running out. The screen in front may be about an earlier one. */
export let remindedId: string | number = '';

let extension: { appointmentId: string; end: Date } | undefined;
const patientExtensionEnds: Record<string, Date> = {};

export function setIsShowOneMinutePopup(flag: boolean): void {
  isShowOneMinPopup = flag;
}

export function setIsFiveMinConsultation(flag: boolean): void {
  isFiveMinConsultation = flag;
}

export function setConsultationCheck(flag: boolean): void {
  consultationCheck = flag;
}

export function setRemindedId(appointmentId: string | number): void {
  remindedId = appointmentId;
}

function keep(key: string, ends: Record<string, Date>): void {
  // The running call knows the end anyway.
  persistentStore.setItem(key, JSON.stringify(ends)).catch(() => {});
}

/** The doctor has extended the consultation. */
export function setTimeForExtension(endTime: Date, appointmentId: string | number): void {
  extension = { appointmentId: String(appointmentId), end: endTime };
  keep(DOCTOR_KEY, { [appointmentId]: endTime });
}

/** The device of the patient or the guest has heard of an extension. */
export function setPatientExtension(endTime: Date, appointmentId: string): void {
  if (patientExtensionEnds[appointmentId]?.getTime() === endTime.getTime()) return;
  patientExtensionEnds[appointmentId] = endTime;
  keep(PATIENT_KEY, patientExtensionEnds);
}

export function extendedEndTime(appointmentId: string, isDoctor: boolean): Date | undefined {
  if (!isDoctor) return patientExtensionEnds[appointmentId];
  return extension?.appointmentId === appointmentId ? extension.end : undefined;
}

async function storedEnd(key: string, appointmentId: string): Promise<Date | undefined> {
  const end = new Date((await readJson<Record<string, string>>(key))?.[appointmentId] ?? '');
  return Number.isNaN(end.getTime()) ? undefined : end;
}

/** A call that is joined again keeps the time that it was given. */
export async function restoreExtensions(appointmentId: string): Promise<void> {
  const own = await storedEnd(DOCTOR_KEY, appointmentId);
  if (own) extension = { appointmentId, end: own };
  const heard = await storedEnd(PATIENT_KEY, appointmentId);
  if (heard) patientExtensionEnds[appointmentId] ??= heard;
}

export function forgetSessionEnd(): void {
  extension = undefined;
  isShowOneMinPopup = false;
}
