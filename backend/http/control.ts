import type { FastifyInstance } from 'fastify';
import type { Practice } from '../practice';
import { signInTable } from '../signInTable';

/** What tests do to the practice. Nothing of it exists on a real backend. */
export function serveControl(app: FastifyInstance, practice: Practice): void {
  const body = (request: { body: unknown }) => Object(request.body);

  app.post('/control/reset', async (request) => {
    practice.reset(body(request));
    return {};
  });

  app.post('/control/fault', async (request) => {
    practice.faults.add(body(request));
    return {};
  });
  app.post('/control/heal', async () => {
    practice.faults.clear();
    return {};
  });

  app.post('/control/drop-sockets', async () => {
    practice.gateway.drop();
    practice.rooms.drop();
    return {};
  });
  app.get('/control/listeners', async () => practice.gateway.listeners());

  app.post('/control/end-sessions', async (request) => {
    practice.signIn.endSessions(body(request).user_id);
    return {};
  });

  /** `to` a moment, or `by` milliseconds. */
  app.post('/control/clock', async (request) => {
    const { to, by } = body(request);
    if (to) practice.clock.moveTo(Date.parse(to));
    if (by) practice.clock.moveBy(Number(by));
    return { now: new Date(practice.clock.now()).toISOString() };
  });

  app.get('/control/sign-ins', async () => signInTable(practice.records));
  app.get('/control/messages', async (request) => {
    const { to } = request.query as { to?: string };
    return practice.signIn.messages.filter((message) => !to || message.to.endsWith(to));
  });
  app.get('/control/calls', async (request) => {
    const { operation } = request.query as { operation?: string };
    return practice.journal.calls.filter((call) => !operation || call.operation === operation);
  });
  app.get('/control/log', async () => practice.journal.logEvents);
}
