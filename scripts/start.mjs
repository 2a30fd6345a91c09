// Starts the stand-in backend and the app in the browser, and says where to look.
// `npm start -- --at 10:00` sets both clocks, for those who work at night.
import { spawn } from 'node:child_process';
import { connect } from 'node:net';
import path from 'node:path';
import { parseArgs } from 'node:util';

import { installPackages, quiet, root } from './setUp.mjs';

const { values } = parseArgs({
  options: {
    at: { type: 'string' },
    port: { type: 'string', default: '8081' },
    'backend-port': { type: 'string', default: '8090' },
  },
});

installPackages();

const taken = await Promise.all([values.port, values['backend-port']].map(isTaken));
if (taken.includes(true)) {
  console.error(`One of the ports is taken, perhaps by another start. This takes others:
  npm start -- --port 8082 --backend-port 8091`);
  process.exit(1);
}

process.env.TZ = 'Asia/Tokyo';
const moment = values.at && momentOf(values.at);
const clockShift = moment ? moment.getTime() - Date.now() : 0;
const children = [];
let stopping = false;
const backend = `http://localhost:${values['backend-port']}`;
const app = `http://localhost:${values.port}`;

run('the stand-in backend', [
  ...['--import', 'tsx', 'backend/main.ts', '--port', values['backend-port']],
  ...(moment ? ['--at', moment.toISOString()] : []),
]);
const bundler = run('the app', [expo(), 'start', '--web', '--port', values.port], {
  ...quiet,
  EXPO_PUBLIC_CLOCK_SHIFT: String(clockShift),
  EXPO_PUBLIC_STAND_IN: process.env.EXPO_PUBLIC_STAND_IN ?? backend,
});

await answers(`${backend}/maintenance.json`);
console.log('Building the app, the first time takes a minute ...');
const page = await answers(app);
// From here on it tells where a text or the code is wrong.
bundler.stdout.pipe(process.stdout);
const [, script] = (await page.text()).match(/<script src="([^"]+)"/) ?? [];
await (await fetch(new URL(script, app))).text();
// There the app stands in a frame as large as a phone.
const phone = `${backend}/phone?port=${values.port}`;
console.log(`
  The app          ${phone}
  Its stand-in     ${backend}/__   clock, maintenance, messages, customers
`);
if (process.stdout.isTTY) openInBrowser(phone);

function isTaken(port) {
  return new Promise((resolve) => {
    connect(port, 'localhost')
      .on('connect', () => resolve(true))
      .on('error', () => resolve(false));
  });
}

function openInBrowser(page) {
  const opener = { darwin: 'open', win32: 'start ""' }[process.platform] ?? 'xdg-open';
  // Where there is none, the address stands in the terminal.
  spawn(`${opener} "${page}"`, { shell: true, stdio: 'ignore' });
}

function momentOf(text) {
  const [, hours, minutes] = text.match(/^(\d{1,2}):(\d{2})$/) ?? [];
  const moment = hours ? new Date() : new Date(text);
  if (hours) moment.setHours(Number(hours), Number(minutes), 0, 0);
  if (Number.isNaN(moment.getTime())) throw new Error(`--at takes 10:00 or 2027-01-06T10:00`);
  return moment;
}

function expo() {
  return path.join(root, 'node_modules/expo/bin/cli');
}

function run(name, args, env = {}) {
  const child = spawn(process.execPath, args, {
    cwd: root,
    env: { ...process.env, ...env },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  child.stdout.resume();
  children.push(child);
  child.on('exit', (code) => {
    if (!stopping) console.error(`${name} ended (${code}).`);
    stop(code || 1);
  });
  return child;
}

function stop(code) {
  if (stopping) return;
  stopping = true;
  children.forEach((child) => child.kill());
  process.exit(code);
}
process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

async function answers(address) {
  for (;;) {
    try {
      const answer = await fetch(address);
      if (answer.ok) return answer;
    } catch {
      // Not up yet.
    }
    await new Promise((resolve) => setTimeout(resolve, 300));
  }
}
