import { setUserData } from '@/core/session/userData';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { setAuthHeader } from '@/services/headers';
import { connectSocket, type SocketContext, unsubscribeWebSocket } from './socket';

jest.mock('@/screens/appointments/refreshAppointments', () => ({
  refreshAppointments: jest.fn(),
}));

/** Stands in for the network: a connection that the test opens, drops and listens to. */
class FakeSocket {
  static OPEN = 1;
  static CLOSED = 3;
  static all: FakeSocket[] = [];
  static get last() {
    return FakeSocket.all[FakeSocket.all.length - 1];
  }

  readyState = 0;
  sent: string[] = [];
  onopen?: () => void;
  onmessage?: () => void;
  onerror?: () => void;
  onclose?: () => void;

  constructor(readonly url: string) {
    FakeSocket.all.push(this);
  }
  send(frame: string) {
    this.sent.push(frame);
  }
  open() {
    this.readyState = FakeSocket.OPEN;
    this.onopen?.();
  }
  close() {
    if (this.readyState === FakeSocket.CLOSED) return;
    this.readyState = FakeSocket.CLOSED;
    this.onclose?.();
  }
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, { WebSocket: FakeSocket });
  FakeSocket.all = [];
  jest.mocked(refreshAppointments).mockClear();
  setAuthHeader('token-1');
  setUserData({ user_id: 'u1', staff_id: 's1' });
});

afterEach(() => unsubscribeWebSocket(true));

test.each<[string, SocketContext, [channel: string, user: string][]]>([
  ['a doctor', { user_type: 'doctor' }, [['doctor-u1', 'u1']]],
  ['a doctor in a clinic', { clinic_id: 'c1', user_type: 'doctor' }, [['clinic-c1', 'u1']]],
  ['staff in a clinic', { clinic_id: 'c1', user_type: 'staff' }, [['clinic-c1', 's1']]],
  [
    'staff with doctors',
    { doctorList: ['31', '12'], user_type: 'staff' },
    [
      ['doctor-31', '31'],
      ['doctor-12', '12'],
    ],
  ],
  ['staff without doctors', { user_type: 'staff' }, []],
])('%s follows the right channels, and again every five minutes', (_who, context, channels) => {
  connectSocket(context);
  expect(FakeSocket.last.url).toMatch(/\/prod\?token=token-1$/);
  FakeSocket.last.open();
  const frames = channels.map(([channel, login_user_id]) =>
    JSON.stringify({ action: 'subscribe', channel, id: 'subscribe', login_user_id }),
  );
  expect(FakeSocket.last.sent).toEqual(frames);
  jest.advanceTimersByTime(300_000);
  expect(FakeSocket.last.sent).toEqual([...frames, ...frames]);

  unsubscribeWebSocket(false);
  expect(FakeSocket.last.sent.slice(2 * frames.length)).toEqual(
    channels.map(([channel]) =>
      JSON.stringify({ action: 'unsubscribe', channel, id: 'unsubscribe' }),
    ),
  );
});

test('each message loads the list again, a moment later', () => {
  connectSocket({ user_type: 'staff' });
  FakeSocket.last.open();
  FakeSocket.last.onmessage?.();
  FakeSocket.last.onmessage?.();
  jest.advanceTimersByTime(499);
  expect(refreshAppointments).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(refreshAppointments).toHaveBeenCalledTimes(2);
  expect(refreshAppointments).toHaveBeenCalledWith('', true, true);
});

test('a dropped connection comes back, ever more patiently, and with what was missed', () => {
  connectSocket({ clinic_id: 'c1' });
  FakeSocket.last.open();
  for (const delay of [500, 1000, 2000, 4000, 8000, 10_000, 10_000]) {
    const before = FakeSocket.all.length;
    FakeSocket.last.close();
    jest.advanceTimersByTime(delay - 1);
    expect(FakeSocket.all).toHaveLength(before);
    jest.advanceTimersByTime(1);
    expect(FakeSocket.all).toHaveLength(before + 1);
  }
  expect(refreshAppointments).not.toHaveBeenCalled();
  FakeSocket.last.open();
  expect(refreshAppointments).toHaveBeenCalledTimes(1);
  expect(FakeSocket.last.sent[0]).toContain('"clinic-c1"');
  FakeSocket.last.onerror?.();
  jest.advanceTimersByTime(500);
  expect(FakeSocket.last.readyState).toBe(0);
});

test('after a logout nothing comes back and nothing is loaded', () => {
  connectSocket();
  FakeSocket.last.open();
  FakeSocket.last.onmessage?.();
  FakeSocket.last.close();
  unsubscribeWebSocket(true);
  jest.advanceTimersByTime(600_000);
  expect(FakeSocket.all).toHaveLength(1);
  expect(refreshAppointments).not.toHaveBeenCalled();
});

test('a connection that was replaced has not dropped, however late it closes', () => {
  connectSocket();
  const replaced = FakeSocket.last;
  replaced.open();
  const close = jest.spyOn(replaced, 'close').mockImplementation(() => {});
  unsubscribeWebSocket(true);
  connectSocket({ clinic_id: 'c1' });
  close.mockRestore();
  replaced.close();
  FakeSocket.last.open();
  expect(refreshAppointments).not.toHaveBeenCalled();
});
