import { spawn } from 'node:child_process';
import { closeSync, mkdirSync, openSync, readFileSync, rmSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import { join } from 'node:path';
import { root } from './setup.mjs';

const logs = join(root, '.build/logs');

/**
 * Runs steps that don't stand on each other, each `[name, command, args, options]`, and returns the
 * names of those that failed. A step starts, in the order given, when the `cores` that it keeps busy
 * (one when it doesn't say) are free: tests with time limits must not wait for the processor.
 */
export async function runSideBySide(steps, allCores = availableParallelism()) {
  rmSync(logs, { recursive: true, force: true });
  mkdirSync(logs, { recursive: true });
  const running = new Set();
  const failed = [];
  let free = allCores;
  for (const step of steps) {
    const cores = Math.min(step[3]?.cores ?? 1, allCores);
    while (free < cores) await Promise.race(running);
    free -= cores;
    const ended = runStep(...step).then((isPassed) => {
      if (!isPassed) failed.push(step[0]);
      free += cores;
      running.delete(ended);
    });
    running.add(ended);
  }
  await Promise.all(running);
  return failed;
}

/** What a step prints is kept in a file, and shown in one piece when it ends. */
async function runStep(name, command, args, { env = {}, quiet = false } = {}) {
  console.log(`${name} ...`);
  const started = Date.now();
  const log = join(logs, `${name.toLowerCase().replace(/\W+/g, '-')}.log`);
  const file = openSync(log, 'w');
  const isPassed = await new Promise((resolve) => {
    spawn(command, args, {
      cwd: root,
      stdio: ['ignore', file, file],
      env: { ...process.env, ...env },
    })
      .on('exit', (code) => resolve(code === 0))
      .on('error', (error) => {
        console.error(`${name}: ${error.message}`);
        resolve(false);
      });
  });
  closeSync(file);
  const printed = readFileSync(log, 'utf8').trimEnd();
  if (printed && !(quiet && isPassed)) console.log(`\n${name}\n${printed}`);
  const seconds = Math.round((Date.now() - started) / 1000);
  console.log(`${name}: ${isPassed ? 'passed' : 'failed'} in ${seconds} s`);
  return isPassed;
}
