import { globalAgent } from 'node:http';
import { format } from 'node:util';
import { render, screen } from '@testing-library/react-native/pure';
import type { ReactTestRendererNode } from 'react-test-renderer';
import type { Tour } from '@/core/root/tour';
import { env } from '@/services/settings';
import { createBackend, DEFAULT_PORT } from '../../backend/server';

export const backend = createBackend({ port: 0 });

export const tour = () => (globalThis as unknown as { noverraTour: Tour }).noverraTour;

const pause = (ms: number) => new Promise((next) => setTimeout(next, ms));

/** Waits until a check holds. The application runs by itself meanwhile, as it does on a phone. */
export async function until<Result>(check: () => Result | Promise<Result>): Promise<Result> {
  // Counted in turns, not in time: translating a package holds everything up for seconds.
  for (let turn = 0; ; turn++) {
    try {
      return await check();
    } catch (failure) {
      if (turn === 600) throw failure;
    }
    await pause(20);
  }
}

export const untilRoute = (route: string) => until(() => expect(tour().currentRoute()).toBe(route));

/** Waits until every request is answered, and no answer has led to another. */
export async function untilQuiet(): Promise<void> {
  let quietTurns = 0;
  await until(() => {
    quietTurns = Object.keys(globalAgent.sockets).length === 0 ? quietTurns + 1 : 0;
    if (quietTurns < 4) throw new Error("The requests don't come to an end");
  });
}

/** A phone throws at text outside `<Text>`; a browser and the test renderer draw it. */
function strayTexts(node: ReactTestRendererNode | ReactTestRendererNode[] | null): string[] {
  if (typeof node === 'string') return node ? [`"${node}" stands outside <Text>`] : [];
  if (Array.isArray(node)) return node.flatMap(strayTexts);
  return !node || /Text(Input)?$|TSpan$/.test(node.type) ? [] : strayTexts(node.children);
}

const errors: string[] = [];

/** What has gone wrong since the last call. */
export const takeFaults = () => [...errors.splice(0), ...strayTexts(screen.toJSON())];

/** Starts the application, once for a file of tests, in front of a practice of its own. */
export function runApplication(): void {
  beforeAll(async () => {
    await backend.start();
    const host = new URL(backend.url).host;
    for (const [name, value] of Object.entries(env)) {
      Object.assign(env, { [name]: value.replace(`127.0.0.1:${DEFAULT_PORT}`, host) });
    }
    jest.spyOn(console, 'error').mockImplementation((...line) => errors.push(format(...line)));
    Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
    // Loaded only now, when the settings name this practice.
    const { App } = await import('@/core/root/App');
    render(<App />);
    await untilRoute('Login');
    await untilQuiet();
  });

  afterAll(async () => {
    const { unsubscribeWebSocket } = await import('@/screens/dashboard/socket');
    screen.unmount();
    unsubscribeWebSocket(true);
    await untilQuiet();
    await backend.stop();
  });
}
