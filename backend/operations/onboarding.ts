import { type Operations, only, open, refuse, text } from '../operation';
import { newDoctor } from '../people/newDoctor';
import { specializations } from '../people/specializations';
import { doctorUser, newPassword } from '../people/users';
import { loginId } from '../records';

const neededFields = ['first_name', 'last_name', 'degree', 'specialization', 'email', 'zipcode'];

/** New doctors, and what an account gets after its first login. */
export const operations = {
  'GET public/get-doctor-categories': open(() => ({
    categories: specializations.map(([display_name, id]) => ({ id, display_name })),
  })),

  /** The code is the one with which the number has just been proved. */
  'POST public/save-new-doctor-details': open((request) => {
    const { body, records, practice } = request;
    const missing = neededFields.find((field) => !text(body[field]));
    if (missing) refuse(400, `Please fill in ${missing.replace('_', ' ')}`);
    const id = loginId('doctor', text(body.phone_no));
    if (records.logins.get(id)) refuse(400, 'This number is already registered');
    const password = newPassword(body.password);
    practice.signIn.checkCode(id, body.otp);
    const doctor = records.doctors.add(
      newDoctor({
        id: records.newId(),
        first_name: text(body.first_name),
        last_name: text(body.last_name),
        phone_no: text(body.phone_no),
        degree: text(body.degree),
        specialization: text(body.specialization),
        email: text(body.email),
        is_partial: true,
        onboard_application_id: records.newId(),
      }),
    );
    records.logins.add({ id, user_id: doctor.id, password });
    return { user: doctorUser(request, doctor) };
  }),

  /** Notices go to whoever is signed in, whatever user the body names. */
  'POST public/register-push-notification': ({ body, caller, records }) => {
    if (caller.role === 'guest') refuse(403, 'Please login first');
    if (text(body.device_id)) {
      records.devices.add({
        id: text(body.device_id),
        user_id: caller.id,
        user_type: text(body.user_type),
      });
    }
    return {};
  },

  'POST patient/get-verification-code': ({ body, practice }) => {
    const address = text(body.login_email).toLowerCase();
    if (!/^\S+@\S+\.\S+$/.test(address)) refuse(400, 'Please enter a valid email');
    practice.signIn.sendCode(`email ${address}`, address);
    return {};
  },

  'POST patient/update-login-email': only(['patient'], ({ body, caller, practice, records }) => {
    const address = text(body.login_email).toLowerCase();
    practice.signIn.checkCode(`email ${address}`, body.email_verification_code);
    records.patients.get(caller.id)!.login_email = address;
    return {};
  }),
} satisfies Operations;
