/*
 * Lists visits to the health content screens for doctor and patient: articles, shared posts,
 * adding content and recording. An article is passed by its id alone, while a post goes through
 * the backend's own view, which needs a request to be made up for it. The patient's post screen
 * also gets actions that supply the list, likes and comments for the same post.
 */
import type { SharedContentRecord } from '../../../app/screens/education/records';
import { Request } from '../../../backend/operation';
import { postRecord } from '../../../backend/posts';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

/**
 * Uses the first article, so the practice must hold at least one; with none, reading `.id` throws.
 */
const article = ({ practice: { records } }: Backend) => ({
  article_id: records.articles.all()[0].id,
});

function post({ practice, url }: Backend): SharedContentRecord {
  const caller = { role: 'patient', id: '4001', name: '' } as const;
  // postRecord takes a request, so one is built by hand with empty body, query and values. The
  // caller is patient 4001 for the doctor's visit too, and the origin is the backend's url.
  const request = new Request(practice, { body: {}, query: {}, values: {}, caller, origin: url });
  return postRecord(request, practice.records.sharedPosts.all()[0]);
}

/**
 * Opens the same two routes a second time as they are reached after a consultation, with a patient
 * id and an empty appointment.
 */
const afterCall = { isFromAfterConsultation: true, patient_id: '4001', appointment: {} };

export const educationVisits: Visit[] = [
  { person: 'doctor', route: 'PEMScreen' },
  { person: 'doctor', route: 'CompleteList', params: { selectedScreen: 'NVR Health Content' } },
  {
    person: 'doctor',
    route: 'ArticleDetails',
    params: (backend) => ({ item: article(backend), category: 'Trending Patient Content' }),
  },
  { person: 'doctor', route: 'AddNVRContent' },
  { person: 'doctor', route: 'AddNVRContent', params: afterCall },
  { person: 'doctor', route: 'AddShareContent' },
  { person: 'doctor', route: 'AddShareContent', params: afterCall },
  {
    person: 'doctor',
    route: 'AddPatientShareContent',
    params: (backend) => ({ isShareNVR: true, item: article(backend) }),
  },
  { person: 'doctor', route: 'FeedDetailsScreen', params: (backend) => ({ item: post(backend) }) },
  { person: 'doctor', route: 'MediaRecorderPEM', params: { isAudio: true } },
  { person: 'doctor', route: 'MediaRecorderPEM', params: { isAudio: false } },
  { person: 'patient', route: 'PEMPatientScreen' },
  { person: 'patient', route: 'SavedContentsPatient' },
  {
    person: 'patient',
    route: 'ArticleDetails',
    params: (backend) => ({
      item: article(backend),
      category: 'Content Saved by patient',
      isFromPatient: true,
      isDeepLinking: true,
      fetchAll: true,
    }),
  },
  {
    person: 'patient',
    route: 'FeedDetailsPatient',
    params: (backend) => ({ item: post(backend) }),
    // The list comes first and holds one post, so `index: 0` in the likes and comments actions
    // points at that post. Params and actions each call `post` anew, and they agree because it
    // always takes the first shared post.
    actions: (backend) => [
      { type: 'SET_PATIENT_CONTENT', payload: [post(backend)] },
      ...['FETCH_PATIENT_CONTENT_LIKES', 'FETCH_PATIENT_CONTENT_COMMENTS'].map((type) => ({
        type,
        payload: { item: post(backend), index: 0 },
      })),
    ],
  },
];
