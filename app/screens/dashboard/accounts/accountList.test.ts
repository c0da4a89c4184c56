import { Snackbar } from '@/core/notices/snackbar';
import { setUserData, UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { setAuthHeader } from '@/services/headers';
import { getDoctorAccounts } from '@/services/practice';
import { env } from '@/services/settings';
import { createBackend } from '../../../../backend/server';
import { ownPractice } from '../clinicRecords';
import { SET_SELECTED_CLINIC } from '../slice';
import { AccountPages } from './AccountPages';
import { accountQuery } from './accountQuery';
import { RoomNameEditor } from './RoomNameEditor';
import { RoomChanges } from './rooms';

const HOSPITAL = '610003';
const FARHAN = '3001';
const ACCOUNTS = 'POST api/v1/doctor/accounts';

const backend = createBackend({ port: 0 });
const { practice } = backend;
let search = '';

function accountPages() {
  const doctors = practice.records.clinics.get(HOSPITAL)!.members;
  return new AccountPages({
    load: (page, cancelToken) => {
      const wanted = { doctors, page, size: 5, search };
      return getDoctorAccounts({
        ...accountQuery(AppStore.getState(), UserData, wanted),
        cancelToken,
      });
    },
  });
}
const roomOf = (id: string) => practice.records.doctors.get(id)!.rooms[HOSPITAL];

beforeAll(async () => {
  await backend.start();
  env.apiPath = `${backend.url}/api/main/`;
});
afterAll(() => {
  Snackbar.dismiss();
  return backend.stop();
});
beforeEach(() => {
  practice.reset({ busyDay: 1, largeClinic: 12 });
  search = '';
  setAuthHeader(practice.signIn.openSession({ role: 'doctor', id: FARHAN, name: 'Farhan' }));
  setUserData({ user_id: FARHAN, user_type: 'doctor' });
  const clinic = { ...ownPractice, clinic_id: HOSPITAL, doctor_role_name: 'Administrator' };
  AppStore.dispatch({ type: SET_SELECTED_CLINIC, payload: clinic });
});

test('pages follow each other to the last one; a page that fails takes nothing away', async () => {
  const pages = accountPages();
  await pages.first();
  const firstRows = pages.read().rows;
  expect([firstRows.length, pages.read().total]).toEqual([5, 12]);

  practice.faults.add({ operation: ACCOUNTS, times: 1, reply: { statusCode: 500 } });
  await pages.more();
  expect(pages.read()).toMatchObject({ rows: firstRows, hasFailed: true });

  for (let page = 2; page < 6; page += 1) await pages.more();
  expect(new Set(pages.read().rows.map(({ doctor_id }) => doctor_id)).size).toBe(12);
  const asked = practice.journal.calls.filter(({ operation }) => operation === ACCOUNTS);
  expect(asked).toHaveLength(4);
});

test('an older answer never shows over a newer one', async () => {
  const pages = accountPages();
  practice.faults.add({ operation: ACCOUNTS, times: 1, delay: 150 });
  const older = pages.replace();
  search = 'Farhan';
  const newer = pages.replace();
  await Promise.all([older, newer]);
  await new Promise((next) => setTimeout(next, 200));
  expect(pages.read()).toMatchObject({ rows: [{ doctor_id: FARHAN }], total: 1, isLoading: false });
});

test('a room that the backend refuses to change goes back to what it was', async () => {
  const pages = accountPages();
  await pages.first();
  const rooms = new RoomChanges(pages.change);
  const shown = () => pages.read().rows[0].room_status;
  const [account] = pages.read().rows;
  const { doctor_id } = account;
  const before = account.room_status;
  const other = before === 'in' ? 'out' : 'in';

  const refusal = { statusCode: 403, message: 'Not today' };
  practice.faults.add({ operation: 'POST doctor/update-room-status', times: 1, reply: refusal });
  const refused = rooms.change(account, { room_status: other });
  expect(shown()).toBe(other);
  await refused;
  expect(shown()).toBe(before);
  expect(roomOf(doctor_id).room_status).toBe(before);

  // Back and forth before the first answer: the last change stays, here and there.
  await Promise.all([
    rooms.change(account, { room_status: other }),
    rooms.change({ ...account, room_status: other }, { room_name: 'B12' }),
  ]);
  expect(pages.read().rows[0]).toMatchObject({ room_status: other, room_name: 'B12' });
  expect(roomOf(doctor_id)).toEqual({ room_status: other, room_name: 'B12' });
});

test('a room name takes letters and digits, for one account at a time', () => {
  const editor = new RoomNameEditor();
  editor.start('1', '204');
  for (const text of ['204A', '204 A', '204-A', 'A'.repeat(25)]) editor.type(text);
  expect(editor.textOf('1')).toBe('204A');
  editor.start('2');
  expect([editor.textOf('1'), editor.textOf('2')]).toEqual([undefined, '']);
});
