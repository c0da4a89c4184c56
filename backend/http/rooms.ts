import { randomBytes } from 'node:crypto';
import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';
import type { FromRoom, Member, ToRoom } from '../../app/platform/roomSignals.types';
import type { Clock } from '../clock';
import { momentOf } from '../dates';
import { fieldsOf } from './frames';

export const ROOM_PATH = '/room';

export type Identity = 'doctor' | 'patient' | 'receiver';

interface Ticket {
  room: string;
  identity: Identity;
}

interface Seat extends Ticket {
  socket: WebSocket;
  member: Member;
}

/**
 * Stands in for the video service between browsers: it lets in who has a ticket for the room, and
 * passes their signals on. Sound and picture go from browser to browser.
 */
export class Rooms {
  private readonly server = new WebSocketServer({ noServer: true, maxPayload: 65_536 });
  private readonly tickets = new Map<string, Ticket>();
  private readonly seats = new Set<Seat>();
  /** Since when the doctor has first been with somebody else in a room. */
  private readonly met = new Map<string, string>();

  constructor(private readonly clock: Clock) {}

  /** An access token for one room, good until that room is closed. */
  admit(room: string, identity: Identity): string {
    const token = randomBytes(24).toString('hex');
    this.tickets.set(token, { room, identity });
    return token;
  }

  /** Shows everybody out for good, or only one participant. */
  close(room: string, identity?: Identity): void {
    const isMeant = (each: Ticket) =>
      each.room === room && (!identity || each.identity === identity);
    for (const [token, ticket] of this.tickets) if (isMeant(ticket)) this.tickets.delete(token);
    for (const seat of this.seats) if (isMeant(seat)) this.showOut(seat);
  }

  /** Cuts every line, as a lost network does. */
  drop(): void {
    for (const { socket } of this.seats) socket.terminate();
  }

  reset(): void {
    this.tickets.clear();
    this.met.clear();
    this.drop();
  }

  present(room: string): Identity[] {
    return this.seatsOf(room).map(({ identity }) => identity);
  }

  metAt(room: string): string | undefined {
    return this.met.get(room);
  }

  upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const query = new URLSearchParams(request.url?.split('?')[1]);
    const ticket = this.tickets.get(query.get('token') ?? '');
    if (!ticket || ticket.room !== query.get('room')) {
      socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      return;
    }
    this.server.handleUpgrade(request, socket, head, (opened) => this.seat(opened, ticket));
  }

  private seatsOf(room: string): Seat[] {
    return [...this.seats].filter((seat) => seat.room === room);
  }

  private seat(socket: WebSocket, ticket: Ticket): void {
    const { room, identity } = ticket;
    // One seat for each: a second device takes it over.
    const former = this.seatsOf(room).find((seat) => seat.identity === identity);
    if (former) this.showOut(former);

    const sides = [identity, ...this.present(room)].map((who) => who === 'doctor');
    const isFirst = !this.met.has(room) && new Set(sides).size > 1;
    if (isFirst) this.met.set(room, momentOf(this.clock.now()));

    const member: Member = { sid: randomBytes(8).toString('hex'), identity };
    const seat = { ...ticket, socket, member };
    send(seat, { type: 'welcome', members: this.seatsOf(room).map((other) => other.member) });
    this.tellOthers(seat, { type: 'joined', member });
    this.seats.add(seat);
    socket.on('close', () => this.free(seat));
    socket.on('error', () => socket.terminate());
    socket.on('message', (data) => this.pass(seat, String(data)));
  }

  private pass(from: Seat, frame: string): void {
    const { to, signal } = fieldsOf<ToRoom>(frame);
    const seat = this.seatsOf(from.room).find(({ member }) => member.sid === to);
    if (seat && signal && this.seats.has(from)) {
      send(seat, { type: 'signal', from: from.member.sid, signal });
    }
  }

  private showOut(seat: Seat): void {
    send(seat, { type: 'closed' });
    this.free(seat);
    seat.socket.close();
  }

  private free(seat: Seat): void {
    if (this.seats.delete(seat)) this.tellOthers(seat, { type: 'left', sid: seat.member.sid });
  }

  private tellOthers(seat: Seat, message: FromRoom): void {
    for (const other of this.seatsOf(seat.room)) if (other !== seat) send(other, message);
  }
}

const send = ({ socket }: Seat, message: FromRoom) => socket.send(JSON.stringify(message));
