import { spawn } from 'node:child_process';
import { buildWeb, chromiumForPrinting, ensurePackages, root, writeIcons } from './setup.mjs';

ensurePackages();
writeIcons();
const chromium = chromiumForPrinting();
buildWeb('.build/web');
const backend = spawn('npx', ['tsx', 'backend/server.ts', '--static', '.build/web'], {
  cwd: root,
  stdio: 'inherit',
  env: { ...process.env, CHROMIUM: chromium },
});
backend.on('exit', (code) => process.exit(code ?? 0));
