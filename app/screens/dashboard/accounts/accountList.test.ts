import { act, renderHook, waitFor } from '@testing-library/react-native';
import { usePages } from '@/core/requests/usePages';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dispatch, testPractice } from '../../../../tests/testPractice';
import {
  FILTER_ROOM_STATUS,
  SELECTED_DOCTORS_SPECIALIZATION_FILTER,
  SPECIALIAZATION_FILTER,
} from '../slice';
import { accountPage, idOfAccount } from './accountPage';
import { accountQuery } from './accountQuery';
import { RoomNameEditor } from './RoomNameEditor';
import { changeRoom } from './rooms';

const HOSPITAL = '610003';
const FARHAN = '3001';
const ACCOUNTS = 'POST api/v1/doctor/accounts';

const { practice, signedInAs } = testPractice({ busyDay: 1, largeClinic: 12 });

function accountPages() {
  const doctors = practice.records.clinics.get(HOSPITAL)!.members;
  const { result, rerender } = renderHook(
    (search: string) =>
      usePages([search], {
        idOf: idOfAccount,
        load: (page, need) => {
          const wanted = { doctors, page, size: 5, search };
          return accountPage(accountQuery(AppStore.getState(), UserData, wanted), need);
        },
      }),
    { initialProps: '' },
  );
  const ready = () => waitFor(() => expect(result.current.face).toBe('ready'), { timeout: 5000 });
  return { read: () => result.current, more: () => act(result.current.more), ready, rerender };
}
const roomOf = (id: string) => practice.records.doctors.get(id)!.rooms[HOSPITAL];

beforeEach(async () => {
  await signedInAs('hospitalDoctor', { clinicId: HOSPITAL });
});

test('pages follow each other to the last one; a page that fails takes nothing away', async () => {
  const pages = accountPages();
  await pages.ready();
  const firstRows = pages.read().rows;
  expect([firstRows.length, pages.read().total]).toEqual([5, 12]);

  practice.faults.add({ operation: ACCOUNTS, times: 1, reply: { statusCode: 500 } });
  await pages.more();
  expect(pages.read()).toMatchObject({ rows: firstRows, next: 'failed' });

  for (let page = 2; page < 6; page += 1) await pages.more();
  expect(new Set(pages.read().rows.map(({ doctor_id }) => doctor_id)).size).toBe(12);
  const asked = practice.journal.calls.filter(({ operation }) => operation === ACCOUNTS);
  expect(asked).toHaveLength(4);
});

test('an older answer never shows over a newer one', async () => {
  practice.faults.add({ operation: ACCOUNTS, times: 1, delay: 150 });
  const pages = accountPages();
  pages.rerender('Farhan');
  await pages.ready();
  await act(() => new Promise((next) => setTimeout(next, 200)));
  expect(pages.read()).toMatchObject({ rows: [{ doctor_id: FARHAN }], total: 1, face: 'ready' });
});

test('a search finds whom the filters of the list leave out', async () => {
  dispatch(FILTER_ROOM_STATUS, 'leave');
  dispatch(SELECTED_DOCTORS_SPECIALIZATION_FILTER, ['1']);
  dispatch(SPECIALIAZATION_FILTER, 1);
  const pages = accountPages();
  await pages.ready();
  expect(pages.read().rows).toEqual([]);
  pages.rerender('Farhan');
  await pages.ready();
  expect(pages.read().rows).toMatchObject([{ doctor_id: FARHAN }]);
});

test('a room that the backend refuses to change goes back to what it was', async () => {
  const pages = accountPages();
  await pages.ready();
  const { change } = pages.read();
  const shown = () => pages.read().rows[0].room_status;
  const [account] = pages.read().rows;
  const { doctor_id } = account;
  const before = account.room_status;
  const other = before === 'in' ? 'out' : 'in';

  const refusal = { statusCode: 403, message: 'Not today' };
  practice.faults.add({ operation: 'POST doctor/update-room-status', times: 1, reply: refusal });
  let refused: Promise<unknown>;
  act(() => {
    refused = changeRoom(account, { room_status: other }, change);
  });
  expect(shown()).toBe(other);
  await act(() => refused);
  expect(shown()).toBe(before);
  expect(roomOf(doctor_id).room_status).toBe(before);

  // Back and forth before the first answer: the last change stays, here and there.
  await act(() =>
    Promise.all([
      changeRoom(account, { room_status: other }, change),
      changeRoom({ ...account, room_status: other }, { room_name: 'B12' }, change),
    ]),
  );
  expect(pages.read().rows[0]).toMatchObject({ room_status: other, room_name: 'B12' });
  expect(roomOf(doctor_id)).toEqual({ room_status: other, room_name: 'B12' });
});

test.each([
  [{ room_name: 'C3' }, { room_status: 'out', room_name: 'C3' }],
  [{ room_status: 'in' }, { room_status: 'in', room_name: 'B12' }],
])('an old list that changes %j undoes nothing else', async (change, kept) => {
  const rooms = practice.records.doctors.get(FARHAN)!.rooms;
  rooms[HOSPITAL] = { room_status: 'in', room_name: 'A1' };
  const pages = accountPages();
  pages.rerender('Farhan');
  await pages.ready();
  const [account] = pages.read().rows;
  rooms[HOSPITAL] = { room_status: 'out', room_name: 'B12' };
  dispatch(FILTER_ROOM_STATUS, 'in');
  await act(() => changeRoom(account, change, pages.read().change));
  expect(roomOf(FARHAN)).toEqual(kept);
  expect(pages.read().rows[0]).toMatchObject(kept);
});

test('a room name takes letters and digits, for one account at a time', () => {
  const editor = new RoomNameEditor();
  editor.start('1', '204');
  for (const text of ['204A', '204 A', '204-A', 'A'.repeat(25)]) editor.type(text);
  expect(editor.textOf('1')).toBe('204A');

  editor.start('1', 'Room 4');
  for (const text of ['Room 4a', 'Room ']) editor.type(text);
  expect(editor.textOf('1')).toBe('Room ');
  editor.start('2');
  expect([editor.textOf('1'), editor.textOf('2')]).toEqual([undefined, '']);

  // A refused name doesn't take the field from one that is being written.
  editor.giveBack('1', '204A');
  expect(editor.textOf('2')).toBe('');
  editor.start('1', '204');
  expect(editor.textOf('1')).toBe('204A');
});
