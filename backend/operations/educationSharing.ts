import { hasMet } from '../booking/followUps';
import { once } from '../once';
import { type Operations, only, type Request, refuse, text } from '../operation';
import { articleOf, picturesOf, postOf } from '../posts';
import { bookingLink } from '../prescription/letterheads';
import { colleagueOf, reaches, reachesAppointment } from '../reach';
import type { PatientAccount, SharedPost } from '../records';
import { nameWithoutPrefix } from '../views';

const MOST_ARTICLES = 3;

/** How a post comes to its patients, and how they come back to the doctor. */
export const operations = {
  'GET doctor/get-patient-details': (request) => {
    const { records, query } = request;
    const rows = accountsOf(request, colleagueOf(request, query.doctor_id).id).map((account) => ({
      patient_id: account.patient_id,
      patient_dob: account.patient_dob,
      user_full_name: account.patient_name,
      patient_phone_no: '',
      registered_phone_no: records.patients.get(account.patient_id)?.phone_no ?? '',
    }));
    rows.sort((one, other) => one.user_full_name.localeCompare(other.user_full_name));
    return { patient_details: rows };
  },

  'POST pem/upload-pem-media': only(['doctor', 'partial', 'staff'], (request) => {
    const { practice, caller, body, origin } = request;
    if (!text(body.doc_title)) refuse(400, 'The file needs a name');
    const form = (folder: string, title: unknown) =>
      practice.storage.form(caller.id, folder, text(title), origin);
    return {
      response: {
        main_content: form('main_content', body.doc_title),
        thumbnail_content: form('thumbnail_content', body.thumbnail_title),
      },
    };
  }),

  /** One post for each article and one for the file, each with the text. */
  'POST doctor/share-pem-content': once((request: Request) => {
    const { records, body, now } = request;
    const doctor_id = authorOf(request);
    const patient_ids = recipientsOf(request, doctor_id);
    const articles = idsOf(body.article_ids).map((id) => articleOf(request, id));
    if (articles.length > MOST_ARTICLES) refuse(400, 'You cannot share more than 3 articles');
    const file = fileOf(request);
    const shared_text = text(body.shared_text);
    const subjects: Pick<SharedPost, 'article_id' | 'file'>[] = [
      ...articles.map(({ id }) => ({ article_id: id })),
      ...(file ? [{ article_id: '', file }] : []),
    ];
    if (subjects.length === 0 && !shared_text) refuse(400, 'There is nothing to share');
    for (const subject of subjects.length > 0 ? subjects : [{ article_id: '' }]) {
      records.sharedPosts.add({
        ...subject,
        id: records.newId(),
        doctor_id,
        patient_ids: [...patient_ids],
        shared_text,
        created_at: now,
        liked_by: [],
        comments: [],
      });
    }
    return { message: 'Content shared' };
  }),

  'POST doctor/nvr-share-pem-content': (request) => {
    const post = postOf(request);
    const added = recipientsOf(request, post.doctor_id);
    post.patient_ids = [...new Set([...post.patient_ids, ...added])];
    return { message: 'Content shared' };
  },

  /** The doctors who have seen somebody of the patient's family, or have written to them. */
  'GET patient/get-follow-up-details': (request) => {
    const { records, caller } = request;
    const family = records.patientAccounts.where(({ patient_id }) => patient_id === caller.id);
    const met = [
      ...records.sharedPosts.where(({ patient_ids }) => patient_ids.includes(caller.id)),
      ...records.appointments.where(
        (each) => hasMet(each) && family.some(({ id }) => id === each.patient_account_id),
      ),
    ];
    const doctors = [...new Set(met.map(({ doctor_id }) => records.doctors.get(doctor_id)!))];
    return {
      data: doctors
        .filter(({ account_type, is_partial }) => account_type === 0 && !is_partial)
        .map((doctor) => ({
          user_full_name: nameWithoutPrefix(doctor),
          speciality: doctor.specialization,
          profile_picture_presigned_url: picturesOf(request, doctor),
          slug_url: bookingLink(request, doctor),
        })),
    };
  },
} satisfies Operations;

const idsOf = (value: unknown): string[] =>
  Array.isArray(value) ? [...new Set(value.map(text))] : [];

/** Whom the doctor has seen where the caller sees it too. */
function accountsOf({ records, caller }: Request, doctorId: string): PatientAccount[] {
  const visits = records.appointments.where(
    (each) => each.doctor_id === doctorId && reachesAppointment(records, caller, each),
  );
  const ids = new Set(visits.map(({ patient_account_id }) => patient_account_id));
  return records.patientAccounts.where(({ id }) => ids.has(id));
}

/** Staff share only while a patient pays for an instant consultation, in the name of its doctor. */
function authorOf({ records, caller, body }: Request): string {
  if (caller.role !== 'staff') return caller.id;
  const [patientId] = idsOf(body.patient_ids);
  const links = records.instantLinks.where(
    (link) => link.patient_id === patientId && reaches(records, caller, link),
  );
  return links.at(-1)?.doctor_id ?? refuse(403, 'You are not allowed to do this');
}

function recipientsOf(request: Request, doctorId: string): string[] {
  const { records, body, caller } = request;
  const ids = idsOf(body.patient_ids);
  if (ids.length === 0) refuse(400, 'Please choose a patient');
  const invited = records.instantLinks.where(
    (link) => link.doctor_id === doctorId && reaches(records, caller, link),
  );
  // A post doesn't say in which place the doctor knows its readers.
  const seesAll = reaches(records, caller, { doctor_id: doctorId, clinic_id: '' });
  const written = records.sharedPosts.where((post) => seesAll && post.doctor_id === doctorId);
  const known = new Set([
    ...[...accountsOf(request, doctorId), ...invited].map(({ patient_id }) => patient_id),
    ...written.flatMap(({ patient_ids }) => patient_ids),
  ]);
  if (!ids.every((id) => id && known.has(id))) refuse(404, 'This is not one of your patients');
  return ids;
}

function fileOf({ body, practice, caller }: Request): SharedPost['file'] {
  if (body.is_media !== true && body.is_recorded !== true) return undefined;
  const is_recorded = body.is_recorded === true;
  const field = (name: string) => text(body[`${is_recorded ? 'recorded_' : ''}media_${name}`]);
  const key = field('path');
  if (!practice.storage.holds(key, caller.id)) refuse(400, 'The file has not been uploaded');
  return { key, name: field('name'), type: field('type'), is_recorded };
}
