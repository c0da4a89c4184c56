import { holdsName, holdsNumber } from '@/core/text';
import { twoDigits } from '@/core/time/times';
import type { ClinicDoctor } from './clinicRecords';

const isSame = (one: ClinicDoctor) => (other: ClinicDoctor) => one.doctor_id === other.doctor_id;

/** By name in any letter case, or by phone number however it is written. */
export function searchDoctors(
  doctors: readonly ClinicDoctor[],
  text: string,
): readonly ClinicDoctor[] {
  if (!text) return doctors;
  return doctors.filter(
    ({ dr_name, doctor_name, dr_phone_no, doctor_phone_no }) =>
      [dr_name, doctor_name].some((known) => holdsName(known, text)) ||
      [dr_phone_no, doctor_phone_no].some((known) => holdsNumber(known, text)),
  );
}

/** The chosen doctors stay in the order in which they were ticked. */
export function toggleDoctor(chosen: ClinicDoctor[], doctor: ClinicDoctor): ClinicDoctor[] {
  const others = chosen.filter((one) => !isSame(doctor)(one));
  return others.length < chosen.length ? others : [...chosen, doctor];
}

/** "Select All" acts on every account, also on those that a search hides. */
export function toggleAllDoctors(chosen: ClinicDoctor[], all: ClinicDoctor[]): ClinicDoctor[] {
  return chosen.length === all.length ? [] : all;
}

export function markChosen(all: ClinicDoctor[], chosen: ClinicDoctor[]): ClinicDoctor[] {
  const ids = new Set(chosen.map(({ doctor_id }) => doctor_id));
  return all.map((doctor) => ({ ...doctor, isSelected: ids.has(doctor.doctor_id) }));
}

/** How many doctors are chosen; nothing to say when it is all of them. */
export function chosenCount(chosen: ClinicDoctor[], all: ClinicDoctor[]): string {
  return chosen.length === all.length ? '' : twoDigits(chosen.length);
}
