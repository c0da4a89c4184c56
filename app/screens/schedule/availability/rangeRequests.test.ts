import { currentActing } from '@/core/session/currentActing';
import { testPractice } from '../../../../tests/testPractice';
import { defaultConsultationTypes } from '../pickerEntries';
import { addSlots } from './rangeRequests';
import { draftOf, type RangeOwner } from './ranges';

const { practice, signedInAs } = testPractice();
const REMOVE = 'POST doctor/delete-slots-by-consultation-type';
const ADD = 'POST doctor/add-slots-by-consultation-type';
const LIST = 'POST doctor/get-slots-by-consultation-type';

const earlier = ['08:00:00 13:00:00', '17:00:00 21:00:00'];
const unchanged = ['09:00:00 13:00:00', '17:00:00 21:00:00'];

/** The answer is lost, after the request was carried out or before it came. */
type Loss = 'carried out' | 'not carried out';

test.each<[string, { removal?: Loss; addition?: Loss; isListLost?: boolean }, string[]]>([
  ['the deletion was carried out', { removal: 'carried out' }, earlier],
  ['the deletion never arrived', { removal: 'not carried out' }, unchanged],
  ['nobody knows of the deletion', { removal: 'carried out', isListLost: true }, unchanged],
  ['the addition was carried out', { addition: 'carried out' }, earlier],
  ['the addition never arrived', { addition: 'not carried out' }, unchanged],
])('hours are changed or stay when an answer is lost: %s', async (_, losses, expected) => {
  await signedInAs('doctor');
  const { schedules, services } = practice.records;
  const service = services.find(
    (each) => each.doctor_id === '2001' && !each.clinic_id && each.consultation_type === 5,
  )!;
  const hours = () => schedules.where(({ service_id }) => service_id === service.id);
  const [morning] = hours();
  const lose = (operation: string, loss: Loss | undefined, carryOut: () => void) =>
    loss &&
    practice.faults.add({
      operation,
      times: 1,
      drop: true,
      wait: async () => {
        if (loss === 'carried out') carryOut();
      },
    });
  lose(REMOVE, losses.removal, () => schedules.remove(morning.id));
  lose(ADD, losses.addition, () => schedules.add({ ...morning, id: '77', start_time: '08:00:00' }));
  if (losses.isListLost) practice.faults.add({ operation: LIST, drop: true });

  const entry = defaultConsultationTypes[2];
  const owner: RangeOwner = { who: currentActing(), entry, slotType: 1 };
  const range = { ...morning, doctor_schedule_id: morning.id };
  await addSlots(owner, { ...draftOf(range), startTime: '08:00 AM' }, [], range);
  expect(
    hours()
      .map(({ start_time, end_time }) => `${start_time} ${end_time}`)
      .sort(),
  ).toEqual(expected);
});
