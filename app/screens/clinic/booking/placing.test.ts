import { currentActing } from '@/core/session/currentActing';
import { slotId } from '../../../../backend/booking/slots';
import type { Service } from '../../../../backend/records';
import { dispatch, testPractice } from '../../../../tests/testPractice';
import type { SlotStepParams } from '../params';
import { placeBooking } from '../patient/placeBooking';
import type { PhysicalConsultPatientDetails as Patient } from '../records';
import type { Terms } from '../review/bill';
import { bookSameDay, updateConsultation } from '../review/requests';
import {
  SET_PATIENT_DETAILS_PC,
  SET_RESOURCE_SELECTED_PROCEDURE_LIST,
  SET_SELECTED_SLOT,
} from '../slice';
import { addBookingPayload, holdingOrder } from '../slot/stepRules';
import { finish, newOrderId } from './placing';
import { currentBooking, resetBooking } from './state';

const { practice, signedInAs } = testPractice();
const DAY = '2026-03-19';
const LINK = { discount: '', partial: 0, method: 'online' } as const;
const CASH = { ...LINK, method: 'cash' } as const;
const uhids = { isEnabled: true, prefix: '', existing: [] };

const known = (id: string): Patient => {
  const {
    patient_name: name,
    patient_id,
    patient_gender,
  } = practice.records.patientAccounts.get(id)!;
  const phone_number = practice.records.patients.get(patient_id)!.phone_no.slice(3);
  return { patient_account_id: id, patient_id, name, patient_gender, phone_number };
};
const tara: Patient = {
  name: 'Tara',
  patient_gender: 'Female',
  phone_number: '9000012345',
  formatted_uhid: 'SC77',
};

const roads = {
  'own practice': { doctorId: '2001', clinicId: '', consultation_type: 5 },
  doctor: { doctorId: '2003', clinicId: '610001', consultation_type: 5 },
  laboratory: { doctorId: '2011', clinicId: '610001', consultation_type: 4 },
};
type Road = (typeof roads)['doctor'];

const serviceOn = ({ doctorId, clinicId, consultation_type }: Road) =>
  practice.records.services.find(
    (each) =>
      each.doctor_id === doctorId &&
      each.clinic_id === clinicId &&
      each.consultation_type === consultation_type,
  )!;
const slotOf = (service: Service, time: string) => ({
  id: slotId(service, DAY, `${time}:00`),
  start_time: time,
  end_time: '',
  selectedDate: DAY,
});

/** Gives what the desk books with once it has chosen a time and a patient. */
async function deskOf(road: Road) {
  const { doctorId } = road;
  const isResource = road === roads.laboratory;
  const orderId = isResource ? await newOrderId() : undefined;
  const service = serviceOn(road);
  const params = { doctorId, isResource, orderId };
  const book = (patient: Patient, time: string) => {
    const slot = slotOf(service, time);
    dispatch(SET_PATIENT_DETAILS_PC, patient);
    dispatch(SET_SELECTED_SLOT, slot);
    dispatch(SET_RESOURCE_SELECTED_PROCEDURE_LIST, [{ id: service.id, doctor_id: doctorId, slot }]);
    const context = { params, actor: currentActing(), uhids, today: DAY };
    return placeBooking(currentBooking(), context, () => true);
  };
  return { params, book };
}

function settle(review: Awaited<ReturnType<typeof placeBooking>>, terms: Terms = LINK) {
  const { appointment_id = '', orderId: order_id } = review!;
  const booked = { appointment_id, order_id };
  return finish(appointment_id, () => updateConsultation(booked, terms, review!));
}

const sendLink = async (review: Awaited<ReturnType<typeof placeBooking>>) =>
  expect(await settle(review)).toMatchObject({ statusCode: 200 });

/** The times whose payment link is out. */
const waiting = () =>
  practice.records.orders
    .where(({ booked_by, is_draft }) => booked_by !== undefined && !is_draft)
    .flatMap(({ appointments }) => appointments.map(({ start_time }) => start_time.slice(0, 5)));

beforeEach(async () => {
  await signedInAs('clinicStaff', { clinicId: '610001' });
  resetBooking();
});

test.each([
  ['own practice', 'the same patient', '40011', ['12:30']],
  ['own practice', 'somebody else', '40012', ['12:00', '12:30']],
  ['doctor', 'the same patient', '40011', ['12:30']],
  ['doctor', 'somebody else', '40021', ['12:00', '12:30']],
  ['laboratory', 'the same patient', '40011', ['12:30']],
  ['laboratory', 'somebody else', '40021', ['12:00', '12:30']],
] as const)('back from a link of the %s, the desk books %s', async (road, _, next, times) => {
  if (road === 'own practice') await signedInAs('doctor');
  const { book } = await deskOf(roads[road]);
  await sendLink(await book(known('40011'), '12:00'));
  const second = await book(known(next), '12:30');
  await sendLink(second);
  expect(waiting()).toEqual(times);
  // Nothing but the time was corrected.
  await sendLink(await book(known(next), '12:30'));
  expect(waiting()).toEqual(times);
});

test.each(['Account', 'Resource'])(
  'another time of a further booking today takes the place of the first, of kind %s',
  async (booking) => {
    const road = roads[booking === 'Account' ? 'doctor' : 'laboratory'];
    const service = serviceOn(road);
    const [today] = practice.records.appointments.where((each) => each.clinic_id === '610001');
    const { patient_id } = practice.records.patientAccounts.get(today.patient_account_id)!;
    const place = async (time: string) => {
      const slot = slotOf(service, time);
      const chosen = {
        fromPresentDayBooking: true,
        presentDayaddBookingOrderId: today.order_id ?? today.id,
        selectedResource: { doctor_id: road.doctorId },
        selectedBookingOption: { name: '', value: 0, booking },
        patientId: patient_id,
        patient_account_id: today.patient_account_id,
      };
      const procedures = [{ id: service.id, procedure_name: '', doctor_id: road.doctorId, slot }];
      const context = { clinicId: '610001', userId: '5002', today: DAY };
      const payload = addBookingPayload(chosen as SlotStepParams, procedures, context);
      const review = { payload, isResource: booking === 'Resource', fromPresentDayBooking: true };
      const booked = await bookSameDay((call) => call(), review);
      await finish(booked.appointment_id, () => updateConsultation(booked, LINK, review));
    };
    await place('12:00');
    await place('12:30');
    expect(waiting()).toEqual(['12:30']);
  },
);

test("a link's slots are no longer the desk's to give away", async () => {
  const { params, book } = await deskOf(roads.laboratory);
  expect(holdingOrder(params)).toBe(params.orderId);
  await sendLink(await book(known('40011'), '12:00'));
  expect(holdingOrder(params)).toBeUndefined();
  expect(await book(known('40021'), '12:00')).toBeUndefined();
  expect(waiting()).toEqual(['12:00']);
});

test('whoever is new gets another time, under a corrected name, with their number of the clinic', async () => {
  const { book } = await deskOf(roads.doctor);
  await book({ ...tara, name: 'Tarra' }, '12:00');
  await sendLink(await book(tara, '12:30'));
  expect(await book(tara, '12:15')).toBeDefined();
  await sendLink(await book(tara, '12:45'));
  expect(waiting()).toEqual(['12:45']);
  const found = practice.records.patientAccounts.where(({ uhids }) =>
    Object.values(uhids).some(({ formatted_uhid }) => formatted_uhid === 'SC77'),
  );
  expect(found.map(({ patient_name }) => patient_name)).toEqual(['Tara']);
});

test('a patient keeps the time of their link until another one is theirs', async () => {
  const { book } = await deskOf(roads.doctor);
  await sendLink(await book(tara, '12:00'));
  practice.records.slotHolds.add({
    id: 'taken',
    doctor_id: roads.doctor.doctorId,
    date: DAY,
    start_time: '12:30:00',
    end_time: '12:45:00',
    holder: 'somebody else',
    expires_at: `${DAY} 00:00:00`,
  });
  expect(await book(tara, '12:30')).toBeUndefined();
  expect(waiting()).toEqual(['12:00']);
  // By now the search finds whoever was new.
  const { id } = practice.records.patientAccounts.find((each) => each.patient_name === 'Tara')!;
  await sendLink(await book(known(id), '12:45'));
  expect(waiting()).toEqual(['12:45']);
});

test.each(Object.entries(roads))(
  'a link of the %s stands while the desk only looks at something else',
  async (name, road) => {
    if (name === 'own practice') await signedInAs('doctor');
    const { book } = await deskOf(road);
    const first = await book(known('40011'), '12:00');
    await sendLink(first);
    await book(known('40011'), '12:30');
    await book(known('40011'), '12:45');
    expect(waiting()).toEqual(['12:00']);
    expect(await book(known('40011'), '12:00')).toEqual(first);
    expect(waiting()).toEqual(['12:00']);
    expect(practice.records.orders.where((each) => each.is_draft === true)).toEqual([]);
  },
);

test.each([
  ['online', LINK, 'The first appointment stands', 0],
  ['in cash', CASH, 'The first appointment stands too', 1],
])('a link that is paid meanwhile is never replaced unseen: %s', async (_, terms, said, more) => {
  const { book } = await deskOf(roads.doctor);
  await sendLink(await book(known('40011'), '12:00'));
  const order = practice.records.orders.all().at(-1)!;
  const second = await book(known('40011'), '12:30');
  order.paid_at = '2026-03-18 11:00:00';
  const before = practice.records.appointments.all().length;
  const message = `${said}: This appointment has been paid meanwhile`;
  expect(await settle(second, terms)).toEqual({ statusCode: 509, message });
  expect(waiting()).toEqual(['12:00']);
  expect(practice.records.appointments.all()).toHaveLength(before + more);
});

test('one link stands, though the answer to the end of the first got lost', async () => {
  const { book } = await deskOf(roads.doctor);
  await sendLink(await book(known('40011'), '12:00'));
  const second = await book(known('40011'), '12:30');
  practice.faults.add({ operation: 'POST doctor/delete-appointment', lost: true, times: 1 });
  await expect(settle(second)).rejects.toBeDefined();
  await sendLink(second);
  expect(waiting()).toEqual(['12:30']);
});
