import type { Action } from '@/core/store/action';
import type {
  WebinarAgendaItem,
  WebinarDetailsRecord,
  WebinarDocumentRecord,
  WebinarListReply,
  WebinarMeetingRecord,
  WebinarPersonRecord,
} from './webinarRecords';

export const CALL_WEBINAR_DETAILS = 'CALL_WEBINAR_DETAILS';
export const SET_WEBINAR_DETAILS = 'SET_WEBINAR_DETAILS';
export const SET_WEBINAR_MEETING_DETAILS = 'SET_WEBINAR_MEETING_DETAILS';
export const SET_WEBINAR_MODERATOR = 'SET_WEBINAR_MODERATOR';
export const SET_WEBINAR_AGENDA = 'SET_WEBINAR_AGENDA';
export const SET_WEBINAR_PANELIST = 'SET_WEBINAR_PANELIST';
export const SET_WEBINAR_SPEAKER = 'SET_WEBINAR_SPEAKER';
export const SET_WEBINAR_TESTIMONIAL = 'SET_WEBINAR_TESTIMONIAL';
export const SET_WEBINAR_LOBBY_PATH = 'SET_WEBINAR_LOBBY_PATH';
export const SET_WEBINAR_BROCHURE_PATH = 'SET_WEBINAR_BROCHURE_PATH';
export const SET_JOIN_ENABLED = 'SET_JOIN_ENABLED';
export const RESET_WEBINAR = 'RESET_WEBINAR';
/** Its payload is the type of the action that the fetch would have ended with. */
export const WEBINAR_FETCH_FAILED = 'WEBINAR_FETCH_FAILED';

type People<Name extends string> = Partial<WebinarListReply<Name, WebinarPersonRecord>>;

/** Replies are kept whole; one that was refused, or has not come yet, is empty. */
const initialState = {
  /** Whose replies these are; "" before a load. */
  webinarId: '',
  isLoading: true,
  webinarDetails: {} as Partial<WebinarDetailsRecord>,
  webinarMeetingDetails: {} as Partial<WebinarMeetingRecord>,
  isMeetingAnswered: false,
  webinarModerator: {} as People<'moderator_data'>,
  webinarAgenda: {} as Partial<WebinarListReply<'agenda_data', WebinarAgendaItem>>,
  webinarSpeakers: {} as People<'speaker_data'>,
  webinarTestimonials: [] as People<'testimonial_data'>,
  webinarPanelist: [] as People<'panelist_data'>,
  webinarLobbyPath: '',
  webinarBrochurePath: '' as WebinarDocumentRecord | '',
  /** Joining is not possible yet. */
  isEnableJoinBttn: true,
  /** The fetches of the last load that have failed: what they left empty does not mean "none". */
  failedFetches: [] as string[],
};

export type WebinarState = typeof initialState;

/** Actions that replace one field by their payload. */
const replaced: Record<string, keyof WebinarState> = {
  [SET_WEBINAR_MODERATOR]: 'webinarModerator',
  [SET_WEBINAR_AGENDA]: 'webinarAgenda',
  [SET_WEBINAR_PANELIST]: 'webinarPanelist',
  [SET_WEBINAR_SPEAKER]: 'webinarSpeakers',
  [SET_WEBINAR_TESTIMONIAL]: 'webinarTestimonials',
  [SET_WEBINAR_LOBBY_PATH]: 'webinarLobbyPath',
  [SET_WEBINAR_BROCHURE_PATH]: 'webinarBrochurePath',
  [SET_JOIN_ENABLED]: 'isEnableJoinBttn',
};

/** Either of the two ends the screens' wait. When both fail, there is nothing to wait for. */
const mainFetches = [SET_WEBINAR_DETAILS, SET_WEBINAR_MEETING_DETAILS];

/** The webinar that is open. */
export function WebinarReducer(
  state: WebinarState = initialState,
  { type, payload }: Action,
): WebinarState {
  if (replaced[type]) return { ...state, [replaced[type]]: payload };
  switch (type) {
    case CALL_WEBINAR_DETAILS: {
      const webinarId = String(payload.webinar_id);
      // Nothing of another webinar may show meanwhile, least of all its meeting.
      const held = webinarId === state.webinarId ? state : initialState;
      return { ...held, webinarId, isLoading: true, failedFetches: [] };
    }
    case WEBINAR_FETCH_FAILED: {
      const failedFetches = [...state.failedFetches, payload];
      const isHopeless = mainFetches.every((main) => failedFetches.includes(main));
      return { ...state, failedFetches, isLoading: state.isLoading && !isHopeless };
    }
    case SET_WEBINAR_DETAILS:
      return { ...state, webinarDetails: payload, isLoading: false };
    case SET_WEBINAR_MEETING_DETAILS:
      return {
        ...state,
        webinarMeetingDetails: payload,
        isMeetingAnswered: true,
        isLoading: false,
      };
    case RESET_WEBINAR:
      return initialState;
    default:
      return state;
  }
}
