/*
 * Sets up the named doctors, the laboratory and imaging accounts, and two clinics, then connects
 * them. The order is fixed by what each step reads: accounts and clinics first, then membership,
 * then services with their prices, and last the absences, which look up a service and its
 * schedule. The objects that other seeding steps need are returned together.
 */
import { addDays } from '../dates';
import type { Clinic, Doctor } from '../records';
import { addClinic, addDoctor, join, offer } from './doctors';
import type { World } from './world';

/**
 * Holds just the doctors and clinics that later steps take as objects. The others are reached by
 * id, as the payment orders do with 2003 and 2011.
 */
export interface Practices {
  ananya: Doctor;
  rohan: Doctor;
  sandeep: Doctor;
  sanjeevani: Clinic;
  lotus: Clinic;
}

/** The two doctors whose days are looked at most, the clinic they share, and those around them. */
export function addPractices(world: World): Practices {
  // The ids are repeated as plain text elsewhere: own terms belong to 2001, messages go to
  // patients of 2001, 2002 and 2004, and ids below 2010 decide who gets a password. Changing one
  // here breaks those links.
  const ananya = addDoctor(world, {
    id: '2001',
    first_name: 'Ananya',
    last_name: 'Iyer',
    phone_no: '+919876500001',
    alternate_phone_no: '+919876500091',
    specialization: 'General Physician',
    profile_picture_url: 'doctors/ananya-iyer.png',
    practice: { clinic_name: 'Iyer Family Clinic', clinic_address: 'Mayur Colony, Kothrud, Pune' },
  });
  const rohan = addDoctor(world, {
    id: '2002',
    first_name: 'Rohan',
    last_name: 'Deshpande',
    phone_no: '+919876500002',
    specialization: 'Cardiologist',
    degree: 'MBBS, MD, DM',
    practice: { clinic_name: 'Deshpande Heart Care', clinic_address: 'Baner Road, Baner, Pune' },
  });
  const meera = addDoctor(world, {
    id: '2003',
    first_name: 'Meera',
    last_name: 'Nair',
    phone_no: '+919876500003',
    specialization: 'Gynecologist / Obstetrician',
    degree: 'MBBS, MS',
  });
  const sandeep = addDoctor(world, {
    id: '2004',
    first_name: 'Sandeep',
    last_name: 'Banerjee',
    phone_no: '+919876500004',
    specialization: 'Dermatologist',
  });
  const imran = addDoctor(world, {
    id: '2005',
    first_name: 'Imran',
    last_name: 'Qureshi',
    phone_no: '+919876500005',
    specialization: 'Orthopaedic Surgeon',
    degree: 'MBBS, MS',
  });
  // This partial account joins no clinic and offers nothing, so its result is not kept.
  addDoctor(world, {
    id: '2006',
    first_name: 'Kavya',
    last_name: 'Reddy',
    phone_no: '+919876500006',
    specialization: 'Paediatrician',
    is_partial: true,
    onboard_application_id: '700006',
  });
  // Laboratory and imaging are accounts like the doctors, which lets them join the clinic and
  // offer services. Their account type keeps them out of the doctors' logins.
  const laboratory = addDoctor(world, {
    id: '2011',
    account_type: 1,
    prefix_name: '',
    first_name: 'Pathology',
    last_name: 'Laboratory',
    phone_no: '+912025430011',
    specialization: 'Pathology',
  });
  const imaging = addDoctor(world, {
    id: '2012',
    account_type: 1,
    prefix_name: '',
    first_name: 'X-Ray and',
    last_name: 'Sonography',
    phone_no: '+912025430012',
    specialization: 'Radiology',
  });

  const sanjeevani = addClinic(world, {
    id: '610001',
    clinic_name: 'Sanjeevani Clinic',
    uhid_prefix: 'SNJ',
    is_clinic_and_lab: true,
  });
  // The clinic's members are read later for the hall screen and the clinic letterheads, so whoever
  // joins here appears in both.
  join(sanjeevani, ananya, 'Administrator', '101');
  join(sanjeevani, rohan, '', '102');
  join(sanjeevani, meera, '', '103');
  join(sanjeevani, imran, '', '104');
  join(sanjeevani, laboratory, '', 'Lab');
  join(sanjeevani, imaging, '', 'Xray');
  const lotus = addClinic(world, {
    id: '610002',
    clinic_name: 'Lotus Mother and Child Centre',
    uhid_prefix: 'LTS',
    clinic_address: '100 Feet Road',
    clinic_locality: 'Indiranagar',
    clinic_city: 'Bengaluru',
    clinic_state: 'Karnataka',
    clinic_pincode: '560038',
    patient_uhid_enabled: false,
  });
  join(lotus, meera, 'Administrator', 'A1');
  join(lotus, ananya, 'consultant', 'A2');

  // An empty clinic id means the doctor's own practice. Each entry gives a name, minutes and a
  // price, and terms are set per place: an ECG costs 350 here and 400 in either clinic.
  offer(world, ananya, '', 600, [
    ['ECG', 15, 350],
    ['Dressing', 10, 200],
  ]);
  offer(world, ananya, sanjeevani.id, 700, [['ECG', 15, 400]]);
  offer(world, ananya, lotus.id, 800, [['ECG', 15, 400]]);
  offer(world, rohan, '', 1000, [
    ['2D Echo', 30, 2200],
    ['Stress Test', 45, 1800],
  ]);
  offer(world, rohan, sanjeevani.id, 1000, [['2D Echo', 30, 2200]]);
  offer(world, meera, sanjeevani.id, 800, [['Antenatal Check-up', 20, 900]]);
  offer(world, meera, lotus.id, 900);
  offer(world, sandeep, '', 500, [['Chemical Peel', 30, 2500]]);
  offer(world, imran, sanjeevani.id, 750, [['Plaster', 30, 1500]]);
  offer(world, laboratory, sanjeevani.id, 0, [
    ['Complete Blood Count', 10, 300],
    ['Thyroid Profile', 10, 550],
  ]);
  // One sample serves all blood tests.
  for (const test of world.records.services.where(({ doctor_id }) => doctor_id === laboratory.id)) {
    // This follows the laboratory's offer because only services already stored are found. The
    // filter goes by doctor, so imaging keeps its separate procedures.
    test.is_common = true;
  }
  offer(world, imaging, sanjeevani.id, 0, [
    ['Chest X-Ray', 15, 450],
    ['Abdominal Sonography', 20, 1200],
  ]);
  // Has to follow the offers: the delay needs the cardiologist's service and schedule in the
  // shared clinic.
  addAbsences(world, { imran, meera, rohan, sanjeevani });
  return { ananya, rohan, sandeep, sanjeevani, lotus };
}

/** One doctor is away today, one will be, and one is running late. */
function addAbsences(
  { records, today }: World,
  {
    imran,
    meera,
    rohan,
    sanjeevani,
  }: Record<'imran' | 'meera' | 'rohan', Doctor> & {
    sanjeevani: Clinic;
  },
): void {
  // Counted from today, so on the 10th the first absence runs from the 9th to the 12th and the
  // second from the 22nd to the 25th.
  const vacations = [
    { doctor_id: imran.id, start_date: addDays(today, -1), end_date: addDays(today, 2) },
    { doctor_id: meera.id, start_date: addDays(today, 12), end_date: addDays(today, 15) },
  ];
  for (const vacation of vacations) {
    // Both absences name the shared clinic only; the record says nothing of the second doctor's
    // work at the other centre.
    records.vacations.add({ id: records.newId(), clinic_id: sanjeevani.id, ...vacation });
  }
  // The search needs doctor, clinic and type together, since the same doctor also offers
  // consultations in his own practice. If nothing matched, reading late.id below would throw.
  const late = records.services.find(
    ({ doctor_id, clinic_id, consultation_type }) =>
      doctor_id === rohan.id && clinic_id === sanjeevani.id && consultation_type === 5,
  )!;
  const schedule = records.schedules.find(({ service_id }) => service_id === late.id)!;
  // The delay is tied to one schedule and one date, so it covers this clinic's session today and
  // not the doctor's other work.
  records.delays.add({
    id: records.newId(),
    schedule_id: schedule.id,
    date: today,
    start_time: '09:30:00',
    end_time: '13:30:00',
    confirmed: true,
  });
}
