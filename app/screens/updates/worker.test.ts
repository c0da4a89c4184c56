import { waitFor } from '@testing-library/react-native';
import { AppStore } from '@/core/store/store';
import { dispatch, pause, testPractice, until } from '../../../tests/testPractice';
import { CALL_WEBINAR_DETAILS, RESET_WEBINAR } from './webinarSlice';
import { CallDisplayMedUpdates, SearchMedUpdates } from './worker';

const ANANYA = '2001';
const SEARCH = 'POST api/v1/journals/search';
const HOME = 'POST api/v1/journals/med_display';
const DETAILS = 'POST doctor/get-webinar';
const MEETING = 'POST doctor/get-webinar-meeting-details';

const { practice, signedInAs, calls, hold } = testPractice();

const updates = () => AppStore.getState().MedUpdatesReducer;
const webinar = () => AppStore.getState().WebinarReducer;

beforeEach(() => signedInAs('doctor'));

describe('medical updates', () => {
  const search = (words: string, page_index = 1) =>
    dispatch(SearchMedUpdates, { search: words, page_index, page_size: 10 });
  const found = () => updates().searchList.data?.map(({ journal }) => journal.title) ?? [];

  test('a search shows the answer to its last words, page after page', async () => {
    const older = hold(SEARCH);
    search('Metformin');
    await older.reached();
    search('e');
    await until(() => !updates().isLoading);
    older.release();
    await until(() => calls().length === 2);
    await pause(50);
    expect(found()).toHaveLength(10);

    search('e', 2);
    expect(updates()).toMatchObject({ loadMoreSearch: true, isLoading: false });
    await until(() => !updates().loadMoreSearch);
    expect(new Set(found()).size).toBe(20);
    expect(updates().searchList.total_count).toBe(practice.records.medicalUpdates.all().length);

    practice.journal.clear();
    search('');
    expect(updates()).toMatchObject({ searchList: { data: [], total_count: 0 }, isLoading: false });
    expect(calls()).toEqual([]);
  });

  test('without an answer a search ends empty, the home keeps its sections, and both are known', async () => {
    const speciality = { speciality_id: null, user_id: ANANYA };
    dispatch(CallDisplayMedUpdates, speciality);
    await until(() => !updates().isLoading);
    const { medDisplay } = updates();
    expect(medDisplay.med_of_the_day).not.toHaveLength(0);

    for (const operation of [SEARCH, HOME]) practice.faults.add({ operation, drop: true });
    dispatch('SET_REFRESHING_MED', true as any);
    dispatch(CallDisplayMedUpdates, speciality);
    search('e');
    await until(() => updates().failedFetches.length === 2);
    expect(updates()).toMatchObject({ isRefreshing: false, isLoading: false });
    expect(updates().medDisplay).toBe(medDisplay);
    expect(updates().searchList).toEqual({ data: [], total_count: 0 });
  });
});

test.each([
  ['is cut off', { drop: true }],
  ['is refused', { reply: { statusCode: 500 } }],
])('a later search page that %s keeps the earlier ones and the count', async (_, fault) => {
  dispatch(SearchMedUpdates, { search: 'e', page_index: 1, page_size: 10 });
  await until(() => !updates().isLoading);
  const { searchList } = updates();
  practice.faults.add({ operation: SEARCH, ...fault });
  dispatch(SearchMedUpdates, { search: 'e', page_index: 2, page_size: 10 });
  await until(() => !updates().loadMoreSearch);
  expect(updates().searchList).toBe(searchList);
  expect(updates().failedFetches).toEqual([SearchMedUpdates]);
});

describe('a webinar', () => {
  const open = (webinar_id: string) =>
    dispatch(CALL_WEBINAR_DETAILS, {
      'authorizer-principal-id': { user_type: '1', user_id: ANANYA },
      webinar_id,
    });
  const idOf = (index: number) => practice.records.webinars.all()[index].id;

  test('fills from seven requests, and the one opened last overtakes each of them', async () => {
    const older = hold(undefined, 7);
    open(idOf(2));
    await older.reached();
    open(idOf(0));
    await until(() => calls().length === 7);
    older.release();
    await until(() => calls().length === 14);
    await pause(50);
    const title = 'Hypertension in the young';
    const expectFilled = () =>
      expect(webinar()).toMatchObject({
        isLoading: false,
        webinarDetails: { title },
        webinarBrochurePath: { document_title: title },
        webinarMeetingDetails: { unique_zoom_registration_link: expect.stringContaining(idOf(0)) },
        webinarAgenda: { agenda_data: [{ description: 'Whom to suspect' }, {}, {}] },
        webinarSpeakers: { speaker_data: [{ last_name: 'Krishnan' }] },
        webinarModerator: { moderator_data: [{ last_name: 'Deshpande' }] },
        webinarPanelist: { panelist_data: [{ last_name: 'Rao' }, { last_name: 'Hegde' }] },
        webinarTestimonials: { testimonial_data: [{ last_name: 'Hegde' }, { last_name: 'Rao' }] },
      });
    await waitFor(expectFilled, { timeout: 10_000 });
    const naming = calls().filter(({ body }) => Object(body).doctor_id === ANANYA);
    expect([...new Set(naming.map(({ operation }) => operation))]).toEqual([MEETING]);
  });

  test('a refusal is kept as nothing', async () => {
    practice.faults.add({ operation: DETAILS, reply: { statusCode: 500, title: 'Broken' } });
    open(idOf(0));
    await until(() => webinar().failedFetches.length > 0 && calls().length === 7);
    expect(webinar()).toMatchObject({ isLoading: false, webinarBrochurePath: '' });
    expect(webinar().webinarDetails).toEqual({});
  });

  test('nothing of a webinar outlasts its reset, or the opening of another', async () => {
    open(idOf(0));
    dispatch(RESET_WEBINAR);
    const closed = webinar();
    await until(() => calls().length === 7);
    await pause(100);
    expect(webinar()).toBe(closed);

    open(idOf(0));
    await until(() => webinar().webinarMeetingDetails.unique_zoom_registration_link);
    open(idOf(2));
    expect(webinar().webinarMeetingDetails).toEqual({});
    await until(() => calls().length === 21);
  });

  test('the wait ends when neither the details nor the meeting can be had', async () => {
    for (const operation of [DETAILS, MEETING]) practice.faults.add({ operation, drop: true });
    open(idOf(0));
    await until(() => !webinar().isLoading);
    expect(webinar().webinarDetails).toEqual({});
  });
});
