import { holdsName } from '../../app/core/text';
import { inBothPlaces, planOf } from '../booking/scheduleChanges';
import { startOf, twelveHours } from '../dates';
import { type Operations, refuse, text } from '../operation';
import { ownPatientRecord, patientsOf, practiceAccount, relations } from '../people/deskPatients';
import { clinicOf, doctorOf } from '../reach';
import { loginId, type PatientAccount } from '../records';
import { serviceName } from '../views';

const MOST_HITS = 20;
const months = 'Jan Feb Mar Apr May Jun Jul Aug Sep Oct Nov Dec'.split(' ');

/** Finding and entering the patient of a booking at the front desk. */
export const operations = {
  ...inBothPlaces({
    'get-own-patient': (request) => {
      const { records, body } = request;
      const clinicId = clinicOf(request)?.id ?? '';
      const place = { clinic_id: clinicId, doctor_id: clinicId ? '' : doctorOf(request).id };
      const { phone_no, patient_name, formatted_uhid } = Object(body.search);
      const holds = (value: string | undefined, part: unknown) =>
        text(part) !== '' && holdsName(value, text(part));
      const isHit = (account: PatientAccount) =>
        holds(records.patients.get(account.patient_id)?.phone_no, phone_no) ||
        holds(account.patient_name, patient_name) ||
        holds(account.uhids[clinicId]?.formatted_uhid, formatted_uhid);
      return {
        patient_list: patientsOf(records, place)
          .filter(isHit)
          .slice(0, MOST_HITS)
          .map((account) => ownPatientRecord(records, account, clinicId)),
      };
    },
  }),

  /** The number gets a login, with which its owner can open the payment link. */
  'POST doctor/inclinic-patient-add': ({ records, body }) => {
    const phone_no = text(body.phone_no);
    if (!/^\+91[5-9]\d{9}$/.test(phone_no)) refuse(400, 'Please enter a valid mobile number');
    const id = loginId('patient', phone_no);
    if (!records.logins.get(id)) {
      const patient = records.patients.add({ id: records.newId(), phone_no, login_email: '' });
      records.logins.add({ id, user_id: patient.id, password: null });
    }
    return { patient_id: records.logins.get(id)!.user_id };
  },

  'POST public/get-patient-relation-list': () => ({ patient_relations_list: relations }),

  'GET api/v1/doctor/upcoming_appointments': (request) => {
    const { records, query, now } = request;
    const { doctor_id, clinic_id } = planOf(request, query);
    const account = practiceAccount(request, query.patient_account_id);
    const coming = records.appointments
      .where(
        (each) =>
          each.patient_account_id === account.id &&
          each.doctor_id === doctor_id &&
          each.clinic_id === clinic_id &&
          each.status === 'confirmed',
      )
      .map((each) => ({ each, start: startOf(each) }))
      .filter(({ start }) => start > now)
      .sort((one, other) => one.start.localeCompare(other.start));
    return {
      data: coming.map(({ each }) => {
        const [year, month, day] = each.appointment_date.split('-');
        const time = twelveHours(each.start_time);
        return {
          appointment_date_time: `${day} ${months[Number(month) - 1]} ${year} ${time}`,
          consultation_type: serviceName(records, each),
        };
      }),
    };
  },
} satisfies Operations;
