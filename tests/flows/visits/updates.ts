/*
 * Lists visits to the medical updates and to the webinar screens. The updates have fixed
 * parameters, while the webinar's id is looked up in the practice for each visit, so that the
 * details, the lobby and the store all speak of one record. Three kinds of people get the same
 * three webinar screens.
 */
import { CALL_WEBINAR_DETAILS } from '../../../app/screens/updates/webinarSlice';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

/** The webinar that is about to begin. */
export const nextWebinar = ({ practice }: Backend) =>
  practice.records.webinars.find(({ title }) => title.startsWith('Monsoon fevers'))!;

const updates: Visit[] = [
  { person: 'doctor', route: 'DoctorMedshots' },
  { person: 'onboardingDoctor', route: 'DoctorMedshots', params: { isFromDoctorOnboard: true } },
  {
    person: 'doctor',
    route: 'MedUpdatesListing',
    params: { med_type: 'med_for_you', title: 'Med For You' },
  },
  { person: 'doctor', route: 'MedUpdatesSearch', params: {} },
  {
    person: 'doctor',
    route: 'NVRMedDetails',
    params: { journal_id: 7, med_type: 'med_for_you', viewMoreTitle: 'More Med For You' },
  },
];

// Staff come by a link; their menu has no entry for webinars.
const webinars = (['doctor', 'onboardingDoctor', 'staff'] as const).flatMap((person): Visit[] => [
  { person, route: 'WebinarScreen' },
  {
    person,
    route: 'MainWebinarDetails',
    // A function, because the id is known only from the backend's records.
    params: (backend) => ({
      webinar_id: nextWebinar(backend).id,
      isPastAppointment: false,
      isPersistingRegisterState: false,
    }),
  },
  { person, route: 'WebinarLobby', params: (backend) => ({ webinar_id: nextWebinar(backend).id }) },
]);

const lobbyDetails: Visit = {
  person: 'doctor',
  route: 'WebinarLobbyDetails',
  params: { selecedItem: 'Help Desk' },
  // The parameters name just the chosen item and no webinar. Which webinar it belongs to must
  // therefore be in the store before the screen opens, and this action puts it there.
  actions: (backend) => [
    {
      type: CALL_WEBINAR_DETAILS,
      payload: {
        'authorizer-principal-id': { user_type: '1', user_id: '2001' },
        webinar_id: nextWebinar(backend).id,
      },
    },
  ],
};

export const updatesVisits: Visit[] = [...updates, ...webinars, lobbyDetails];
