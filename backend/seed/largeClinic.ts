/*
 * Creates one hospital and fills it with as many doctor accounts as asked, joining each to it and
 * giving it services to offer. The first account has a fixed name and is the administrator; the
 * others are drawn from the world's random sequence, so one draw more or less changes everybody
 * after it.
 */
import { specializations } from '../people/specializations';
import { addClinic, addDoctor, join, offer } from './doctors';
import { familyNames, mensNames, womensNames } from './texts';
import type { World } from './world';

export const LARGE_CLINIC_ID = '610003';

/** A hospital with hundreds of accounts, some of them away or in their room. */
export function addLargeClinic(world: World, accounts: number): void {
  const { random, records, today } = world;
  const hospital = addClinic(world, {
    id: LARGE_CLINIC_ID,
    clinic_name: 'Aarogya City Hospital',
    uhid_prefix: 'ACH',
    clinic_address: 'J P Road',
    clinic_locality: 'Andheri West',
    clinic_city: 'Mumbai',
    clinic_pincode: '400058',
    is_clinic_and_lab: true,
  });
  const usual = specializations.slice(0, 10);
  for (let number = 0; number < accounts; number += 1) {
    const isFirst = number === 0;
    // Number 12 becomes id 3013, phone +919876510012 and room 112. The phone keeps its length up
    // to number 9999.
    const doctor = addDoctor(world, {
      id: String(3001 + number),
      first_name: isFirst ? 'Farhan' : random.pick(random.chance(0.5) ? womensNames : mensNames),
      last_name: isFirst ? 'Sheikh' : random.pick(familyNames),
      phone_no: `+91987651${String(number).padStart(4, '0')}`,
      specialization: random.pick(usual)[0],
      short_url_slug: `aarogya-${3001 + number}`,
      about: hospital.clinic_name,
    });
    // Joining comes first, because the next line writes into the doctor's room entry for this
    // hospital.
    join(hospital, doctor, isFirst ? 'Administrator' : '', String(100 + number));
    if (random.chance(0.4)) doctor.rooms[hospital.id].room_status = 'in';
    offer(world, doctor, hospital.id, 100 * random.between(4, 15));
    // The number is tested before the draw, so the administrator is never away and uses up no
    // chance.
    if (number > 0 && random.chance(0.06)) {
      records.vacations.add({
        id: records.newId(),
        doctor_id: doctor.id,
        clinic_id: hospital.id,
        start_date: today,
        end_date: today,
      });
    }
  }
}
