import { createHash, randomInt, randomUUID } from 'node:crypto';
import { addMinutes } from '../dates';
import { textPdf } from '../http/textPdf';
import { type Answer, type Operations, only, type Request, refuse, text } from '../operation';
import type { Enrolment, HealthId } from '../records';

/** There is no register of Aadhaar numbers here: each belongs to this person and this phone. */
const HOLDER = { name: 'Sunita Kulkarni', phone_no: '+919845023817' };
const MAX_CODES = 3;
const PAUSE = 'You have exceeded the number of attempts. Please try again in 30 minutes.';

const beforeLogin = <Own extends Answer>(answer: Own) => only(['guest', 'patient'], answer);

/** The national health ID, from the Aadhaar number to the card. */
export const operations = {
  'POST abha/v1/user/enroll': beforeLogin(enrol),
  'POST abha/v1/enroll/resend-otp': beforeLogin(enrol),

  'POST abha/v1/enroll/verify-otp': beforeLogin((request) => {
    const { records, practice, body } = request;
    const enrolment = enrolmentOf(request);
    const { aadhaar_hash } = enrolment;
    practice.signIn.checkCode(`aadhaar ${aadhaar_hash}`, body.otp);
    const healthId =
      records.healthIds.find((each) => each.aadhaar_hash === aadhaar_hash) ??
      records.healthIds.add({
        id: records.newId(),
        aadhaar_hash,
        number: `91-${[0, 1, 2].map(() => randomInt(1000, 10_000)).join('-')}`,
        mobile_number: '',
        address: '',
      });
    enrolment.health_id = healthId.id;
    // One that was left without an address is taken up again.
    return { txnId: enrolment.id, isNew: !healthId.address, patient_master_id: healthId.id };
  }),

  'POST abha/v1/patients/link-mobile': beforeLogin(linkMobile),
  'POST abha/v1/patients/resend-otp': beforeLogin(linkMobile),

  'POST abha/v1/patients/verify-otp': beforeLogin((request) => {
    const healthId = healthIdOf(request);
    const { id, mobile_number } = enrolmentOf(request);
    request.practice.signIn.checkCode(`abha ${id}`, request.body.otp);
    healthId.mobile_number = mobile_number;
    return { patient_id: healthId.id, accounts: [{ ABHANumber: healthId.number }] };
  }),

  'POST abha/v1/patients/:patient_id/address-suggestion': beforeLogin((request) => {
    const { number } = healthIdOf(request);
    const [first, last] = HOLDER.name.toLowerCase().split(' ');
    const wanted = [`${first}.${last}`, `${first}_${number.slice(-4)}`, `${last}.${first}`];
    return { abhaAddressList: wanted.filter((address) => !holderOf(request, address)) };
  }),

  'POST abha/v1/patients/:patient_id/add-address': beforeLogin((request) => {
    const healthId = healthIdOf(request);
    const address = text(request.body.abha_address).toLowerCase();
    if (!healthId.mobile_number) refuse(409, 'No mobile number has been linked');
    if (!/^[a-z\d][\w.]{6,16}[a-z\d]$/.test(address)) refuse(400, 'The address is not valid');
    if ((holderOf(request, address) ?? healthId) !== healthId) refuse(409, 'The address is taken');
    healthId.address = address;
    return {};
  }),

  'POST abha/v1/patients/:patient_id/docu-download': beforeLogin((request) => {
    const { number, address, mobile_number } = healthIdOf(request);
    const card = textPdf('Ayushman Bharat Health Account', [
      `Name: ${HOLDER.name}`,
      `ABHA number: ${number}`,
      `ABHA address: ${address && `${address}@abdm`}`,
      `Mobile: ${mobile_number}`,
    ]);
    return { content: Buffer.from(card).toString('base64') };
  }),
} satisfies Operations;

function enrol({ body, records, practice, now }: Request) {
  const number = text(body.aadhar_number);
  if (!/^[2-9]\d{11}$/.test(number)) refuse(400, 'The Aadhaar number is not valid');
  const aadhaar_hash = createHash('sha256').update(number).digest('hex');
  const since = addMinutes(now, -30);
  const unanswered = records.enrolments.where(
    (each) => each.aadhaar_hash === aadhaar_hash && !each.health_id && each.at > since,
  );
  if (unanswered.length >= MAX_CODES) refuse(429, PAUSE);
  practice.signIn.sendCode(`aadhaar ${aadhaar_hash}`, HOLDER.phone_no);
  const { id } = records.enrolments.add({
    id: randomUUID(),
    at: now,
    aadhaar_hash,
    health_id: '',
    mobile_number: '',
  });
  const masked = `******${HOLDER.phone_no.slice(-4)}`;
  return {
    txnId: id,
    message: `OTP sent to Aadhaar registered mobile number ending with ${masked}`,
  };
}

function linkMobile(request: Request) {
  healthIdOf(request);
  const enrolment = enrolmentOf(request);
  const number = text(request.body.mobile_number);
  if (!/^[6-9]\d{9}$/.test(number)) refuse(400, 'The mobile number is not valid');
  request.practice.signIn.sendCode(`abha ${enrolment.id}`, `+91${number}`);
  enrolment.mobile_number = number;
  return { message: 'OTP sent' };
}

function enrolmentOf({ records, body }: Request): Enrolment {
  return records.enrolments.get(text(body.txnid)) ?? refuse(404, 'Transaction not found');
}

/** The health ID whose Aadhaar code was entered in this transaction, and no other. */
function healthIdOf(request: Request): HealthId {
  const healthId = request.records.healthIds.get(enrolmentOf(request).health_id);
  if (!healthId || (request.values.patient_id ?? healthId.id) !== healthId.id) {
    refuse(403, 'You do not have access to this health ID');
  }
  return healthId;
}

const holderOf = ({ records }: Request, wanted: string) =>
  records.healthIds.find(({ address }) => address === wanted);
