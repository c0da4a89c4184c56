import { GlobalLoader } from '@/core/notices/loaders';
import { readable } from '@/core/notices/snackbar';
import { isOk } from '@/core/requests/ask';
import type { Worker, WorkerHandler } from '@/core/store/workers';
import type { Body } from '@/services/operation';
import type { ServiceReply } from '@/services/request';
import {
  getWebinarAgenda,
  getWebinarDetails,
  getWebinarMeetingDetails,
  getWebinarModerator,
  getWebinarPanelist,
  getWebinarSpeaker,
  getWebinarTestimonial,
} from '@/services/updates';
import { pickWebinarDocuments } from './webinarDocuments';
import {
  CALL_WEBINAR_DETAILS,
  RESET_WEBINAR,
  SET_WEBINAR_AGENDA,
  SET_WEBINAR_BROCHURE_PATH,
  SET_WEBINAR_DETAILS,
  SET_WEBINAR_LOBBY_PATH,
  SET_WEBINAR_MEETING_DETAILS,
  SET_WEBINAR_MODERATOR,
  SET_WEBINAR_PANELIST,
  SET_WEBINAR_SPEAKER,
  SET_WEBINAR_TESTIMONIAL,
  WEBINAR_FETCH_FAILED,
} from './webinarSlice';

/** The whole reply, or nothing of a refusal. */
const accepted = (reply: ServiceReply) => (isOk(reply) ? reply : {});

const failed = (payload: string) => ({ type: WEBINAR_FETCH_FAILED, payload });

const callWebinarDetails: WorkerHandler = async (action, run) => {
  // The screens show the wait themselves.
  GlobalLoader.hideLoader();
  const reply = await run.wait(getWebinarDetails(action.payload).catch(() => null));
  if (!reply) return run.dispatch(failed(SET_WEBINAR_DETAILS));
  const { brochure, lobbyPath } = pickWebinarDocuments(reply.webinar_documents || []);
  run.dispatch({ type: SET_WEBINAR_BROCHURE_PATH, payload: brochure });
  run.dispatch({ type: SET_WEBINAR_LOBBY_PATH, payload: lobbyPath });
  if (!isOk(reply)) run.dispatch(failed(SET_WEBINAR_DETAILS));
  run.dispatch({ type: SET_WEBINAR_DETAILS, payload: accepted(reply) });
};

const callWebinarMeetingDetails: WorkerHandler = async (action, run) => {
  const { user_id } = action.payload['authorizer-principal-id'];
  const body = { ...action.payload, doctor_id: user_id };
  const reply = await run.wait(getWebinarMeetingDetails(body).catch(() => null));
  if (!reply) return run.dispatch(failed(SET_WEBINAR_MEETING_DETAILS));
  // The lobby tells why there is no link: a doctor whom a link has led there may not have registered.
  const payload = isOk(reply) ? reply : { message: readable(reply.message) };
  run.dispatch({ type: SET_WEBINAR_MEETING_DETAILS, payload });
};

const fetchInto =
  (type: string, service: (body: Body) => Promise<ServiceReply>): WorkerHandler =>
  async ({ payload }, run) => {
    const reply = await run.wait(service(payload).catch(() => null));
    run.dispatch(reply === null ? failed(type) : { type, payload: accepted(reply) });
  };

/** Seven requests side by side; each ends with a newer one of its own kind, or with the reset. */
export const WebinarSaga: Worker = (host) => {
  for (const handler of [
    callWebinarDetails,
    callWebinarMeetingDetails,
    fetchInto(SET_WEBINAR_SPEAKER, getWebinarSpeaker),
    fetchInto(SET_WEBINAR_AGENDA, getWebinarAgenda),
    fetchInto(SET_WEBINAR_MODERATOR, getWebinarModerator),
    fetchInto(SET_WEBINAR_PANELIST, getWebinarPanelist),
    fetchInto(SET_WEBINAR_TESTIMONIAL, getWebinarTestimonial),
  ]) {
    host.latest(CALL_WEBINAR_DETAILS, handler, RESET_WEBINAR);
  }
};
