import { actingUserId, UserData } from '@/core/session/userData';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import { authHeaders } from '@/services/headers';
import { env } from '@/services/settings';

/** Whose appointments a connection follows. */
export interface SocketContext {
  clinic_id?: string;
  /** The doctor ids that a staff member outside a clinic follows. */
  doctorList?: string[];
  user_type?: 'staff' | 'doctor';
}

const FIRST_DELAY_MS = 250;
const LONGEST_DELAY_MS = 10_000;
const RESUBSCRIBE_MS = 300_000;

let connection: WebSocket | undefined;
let context: SocketContext = {};
let reconnectDelay = FIRST_DELAY_MS;
let resubscription: ReturnType<typeof setInterval> | undefined;
let isStopped = true;
/** The line was down: what was announced meanwhile has been missed. */
let hasMissed = false;

/**
 * Opens the connection over which the backend announces changed appointments. The message is only a
 * signal; the day list is then loaded again. Without a context the last one is used.
 */
export function connectSocket(next: SocketContext = context): void {
  const { clinic_id, doctorList = [], user_type = 'doctor' } = next;
  const subscribed = { clinic_id, doctorList, user_type };
  context = subscribed;
  isStopped = false;

  const socket = new WebSocket(`${env.socketUrl}${authHeaders.authorization}`);
  connection = socket;
  socket.onopen = () => {
    reconnectDelay = FIRST_DELAY_MS;
    clearInterval(resubscription);
    callSocketSubscription(subscribed);
    resubscription = setInterval(() => callSocketSubscription(subscribed), RESUBSCRIBE_MS);
    if (hasMissed) refreshAppointments('', true, true);
    hasMissed = false;
  };
  socket.onmessage = () => {
    setTimeout(
      () => {
        if (!isStopped) refreshAppointments('', true, true);
      },
      user_type === 'staff' ? 500 : 750,
    );
  };
  socket.onerror = () => socket.close();
  socket.onclose = () => {
    // One that was closed on purpose says so only after the next has taken its place.
    if (socket !== connection) return;
    reconnectDelay *= 2;
    if (isStopped) return;
    hasMissed = true;
    setTimeout(reconnect, Math.min(LONGEST_DELAY_MS, reconnectDelay));
  };
}

/** Closes the connection for good, or, without `stop`, only asks for no further messages. */
export function unsubscribeWebSocket(stop: boolean, from: SocketContext = context): void {
  isStopped = stop;
  if (stop) {
    hasMissed = false;
    clearInterval(resubscription);
    connection?.close();
  } else {
    send('unsubscribe', { ...context, ...from, user_type: from.user_type ?? 'doctor' });
  }
}

export function callSocketSubscription(to: SocketContext): void {
  send('subscribe', to);
}

function reconnect(): void {
  if (!isStopped && (!connection || connection.readyState === WebSocket.CLOSED)) connectSocket();
}

function send(
  action: 'subscribe' | 'unsubscribe',
  { clinic_id, doctorList, user_type }: SocketContext,
) {
  if (connection?.readyState !== WebSocket.OPEN) return;
  const actingId = user_type === 'staff' ? actingUserId() : UserData.user_id;
  const channels =
    user_type === 'staff' && !clinic_id
      ? (doctorList ?? []).map((id) => ({ channel: `doctor-${id}`, login_user_id: id }))
      : [
          {
            channel: clinic_id ? `clinic-${clinic_id}` : `doctor-${actingId}`,
            login_user_id: actingId,
          },
        ];
  for (const { channel, login_user_id } of channels) {
    const frame = { action, channel, id: action };
    connection.send(JSON.stringify(action === 'subscribe' ? { ...frame, login_user_id } : frame));
  }
}
