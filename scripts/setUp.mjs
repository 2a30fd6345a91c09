import { spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');

/**
 * The tools ask servers for news at every start otherwise. The settings in `.env` are those of a release:
 * what is tried out with them would be booked at the real shops.
 */
export const quiet = {
  EXPO_NO_TELEMETRY: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_DOTENV: '1',
  BROWSER: 'none',
};

const changed = (file) => {
  const full = path.join(root, file);
  return existsSync(full) ? statSync(full).mtimeMs : 0;
};

/** Installs the packages on a fresh clone and after the lock file has changed. */
export function installPackages() {
  const { node } = process.versions;
  const oldest = { 20: '20.19.4', 22: '22.13.0' }[parseInt(node, 10)] ?? '24.3.0';
  if (node.localeCompare(oldest, 'en', { numeric: true }) < 0) {
    console.error(`This needs Node.js 24.3 or newer, 22.13 or 20.19.4; here is ${node}.`);
    process.exit(1);
  }
  if (changed('node_modules/.package-lock.json') >= changed('package-lock.json')) return;
  console.log('Installing the packages ...');
  const npm = 'npm ci --no-audit --no-fund --loglevel=error';
  // Windows starts npm through a shell only.
  const { status } = spawnSync(npm, { cwd: root, shell: true, stdio: 'inherit' });
  if (status !== 0) process.exit(1);
}

/** One that is named, or on the PATH. */
export function findBrowser() {
  const { CHROMIUM, CHROME_PATH, PATH = '' } = process.env;
  const places = PATH.split(path.delimiter).flatMap((folder) =>
    ['chromium', 'chromium-browser'].map((name) => path.join(folder, name)),
  );
  return CHROMIUM || CHROME_PATH || places.find((place) => existsSync(place));
}

export const noBrowser =
  'No browser opens. Install Chrome, Chromium or Edge, or name one in CHROMIUM.';

export async function openBrowser(args = []) {
  const { chromium } = await import('playwright-core');
  // Playwright knows where Chrome and Edge are installed. The last choice is a browser of its own.
  const named = { executablePath: findBrowser() };
  let cause;
  for (const browser of [named, { channel: 'chrome' }, { channel: 'msedge' }, {}]) {
    try {
      return await chromium.launch({ ...browser, args });
    } catch (error) {
      cause = error;
    }
  }
  throw new Error(noBrowser, { cause });
}

/** The roads are walked in a real browser, with a font for the Japanese texts. False without a browser. */
export async function installBrowser() {
  const opens = async () => {
    const browser = await openBrowser().catch(() => undefined);
    await browser?.close();
    return Boolean(browser);
  };
  const fonts = spawnSync('fc-list', [':lang=ja'], { encoding: 'utf8' });
  const missing = [
    ...((await opens()) ? [] : ['chromium']),
    ...(fonts.stdout?.trim() ? [] : ['fonts-noto-cjk']),
  ];
  if (missing.length === 0) return true;
  const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: 'inherit' });
  if (process.getuid?.() === 0 && !apt('update').error) apt('install', '-y', ...missing);
  if (await opens()) return true;
  const own = ['node_modules/playwright-core/cli.js', 'install', '--only-shell', 'chromium'];
  // Behind some firewalls it waits for ever.
  spawnSync(process.execPath, own, {
    cwd: root,
    stdio: ['ignore', 'inherit', 'ignore'],
    timeout: 300_000,
  });
  return opens();
}
