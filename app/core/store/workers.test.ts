import { configureStore } from '@reduxjs/toolkit';
import { SESSION_ENDED } from './sessionEnd';
import { createWorkerMiddleware } from './workers';

const turn = () => new Promise((resolve) => setTimeout(resolve, 5));

function start() {
  const failures: unknown[] = [];
  const results: string[] = [];
  const waiting = new Map<string, (value: string) => void>();
  const reply = (name: string) =>
    new Promise<string>((resolve) => {
      waiting.set(name, resolve);
    });
  const { middleware, host } = createWorkerMiddleware((error) => failures.push(error));
  const store = configureStore({ reducer: (s = {}) => s, middleware: () => [middleware] as any });
  return { failures, results, reply, host, store, answer: (n: string) => waiting.get(n)?.(n) };
}

test.each([
  ['latest', ['second']],
  ['every', ['second', 'first']],
] as const)('%s: what an older run still delivers', async (kind, expected) => {
  const { host, store, reply, results, answer, failures } = start();
  host[kind]('LOAD', async (action, run) => {
    results.push(await run.wait(reply(action.payload)));
  });
  store.dispatch({ type: 'LOAD', payload: 'first' });
  store.dispatch({ type: 'LOAD', payload: 'second' });
  await turn();
  answer('second');
  answer('first');
  await turn();
  expect(results).toEqual(expected);
  expect(failures).toEqual([]);
});

test('nothing that was asked for in one session arrives in the next', async () => {
  const { host, store, reply, results, answer, failures } = start();
  host.every('LOAD', async (action, run) => {
    results.push(await run.wait(reply(action.payload)));
  });
  store.dispatch({ type: 'LOAD', payload: 'old' });
  store.dispatch({ type: SESSION_ENDED });
  store.dispatch({ type: 'LOAD', payload: 'new' });
  await turn();
  answer('old');
  answer('new');
  await turn();
  expect(results).toEqual(['new']);
  expect(failures).toEqual([]);
});

test('a failure ends its own run only and is reported', async () => {
  const { host, store, failures, results } = start();
  host.latest('SAVE', async (action) => {
    if (action.payload === 'bad') throw new Error('refused');
    results.push(action.payload);
  });
  host.every('OTHER', () => {
    results.push('other');
  });
  for (const payload of ['bad', 'good']) store.dispatch({ type: 'SAVE', payload });
  store.dispatch({ type: 'OTHER' });
  await turn();
  expect(results).toEqual(['good', 'other']);
  expect(failures).toEqual([new Error('refused')]);
});
