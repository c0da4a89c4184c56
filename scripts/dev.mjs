import { spawn } from 'node:child_process';
import { chromiumForPrinting, endTogether, ensurePackages, root, writeIcons } from './setup.mjs';

ensurePackages();
writeIcons();
const env = {
  ...process.env,
  CHROMIUM: chromiumForPrinting(),
  EXPO_PUBLIC_LOCAL_BACKEND: process.env.EXPO_PUBLIC_LOCAL_BACKEND ?? 'http://127.0.0.1:8740',
};
const backend = spawn('node_modules/.bin/tsx', ['watch', 'backend/server.ts'], {
  cwd: root,
  stdio: 'inherit',
  env,
});
const application = spawn('node_modules/.bin/expo', ['start', '--localhost'], {
  cwd: root,
  stdio: 'inherit',
  env,
});
endTogether(application, backend);
