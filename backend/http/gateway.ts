import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { Caller } from '../operation';
import { clinicsOf, reaches } from '../reach';
import type { Appointment, Records } from '../records';
import { fieldsOf } from './frames';

interface Connection {
  socket: WebSocket;
  caller: Caller;
  channels: Set<string>;
}

/**
 * The real-time gateway at /prod. A frame to a channel only says that something changed there; who
 * hears it asks again. Nothing else is ever sent, since every frame makes a client ask.
 */
export class Gateway {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 16_384 });
  private readonly connections = new Set<Connection>();

  constructor(
    private readonly records: () => Records,
    private readonly callerOf: (token: string) => Caller | undefined,
  ) {}

  announce({ doctor_id, clinic_id }: Pick<Appointment, 'doctor_id' | 'clinic_id'>): void {
    const concerned = [`doctor-${doctor_id}`, ...(clinic_id ? [`clinic-${clinic_id}`] : [])];
    for (const { socket, channels } of this.connections) {
      const channel = concerned.find((name) => channels.has(name));
      if (channel) socket.send(JSON.stringify({ action: 'changed', channel }));
    }
  }

  /** Cuts every line, as a lost network does. */
  drop(): void {
    for (const { socket } of this.connections) socket.terminate();
  }

  /** Who listens to what. */
  listeners(): { user_id: string; channels: string[] }[] {
    return [...this.connections].map(({ caller, channels }) => ({
      user_id: caller.id,
      channels: [...channels],
    }));
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const [path, query = ''] = (request.url ?? '').split('?');
    const caller = this.callerOf(query.replace(/^token=/, ''));
    if (path !== '/prod' || !caller) {
      socket.end(`HTTP/1.1 ${caller ? '404 Not Found' : '403 Forbidden'}\r\n\r\n`);
      return;
    }
    this.server.handleUpgrade(request, socket, head, (opened) => this.serve(opened, caller));
  }

  private serve(socket: WebSocket, caller: Caller): void {
    const connection: Connection = { socket, caller, channels: new Set() };
    this.connections.add(connection);
    socket.on('close', () => this.connections.delete(connection));
    socket.on('error', () => socket.terminate());
    socket.on('message', (data) => this.listen(connection, String(data)));
  }

  private listen({ caller, channels }: Connection, frame: string): void {
    const { action, channel } = fieldsOf<Record<string, unknown>>(frame);
    if (action === 'unsubscribe') channels.delete(String(channel));
    if (action === 'subscribe' && this.mayHear(caller, String(channel))) {
      channels.add(String(channel));
    }
  }

  private mayHear(caller: Caller, channel: string): boolean {
    const [, kind, id] = /^(clinic|doctor)-(.+)$/.exec(channel) ?? [];
    if (kind === 'clinic') return clinicsOf(this.records(), caller).some((each) => each.id === id);
    return kind === 'doctor' && reaches(this.records(), caller, { doctor_id: id, clinic_id: '' });
  }
}
