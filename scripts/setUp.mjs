import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, statSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');

/** The tools ask servers for news at every start otherwise. */
export const quiet = { EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1', BROWSER: 'none' };

const changed = (file) => {
  const full = path.join(root, file);
  return existsSync(full) ? statSync(full).mtimeMs : 0;
};

/** Installs the packages on a fresh clone and after the lock file has changed. */
export function installPackages() {
  if (changed('node_modules/.package-lock.json') >= changed('package-lock.json')) return;
  console.log('Installing the packages ...');
  const npm = process.platform === 'win32' ? 'npm.cmd' : 'npm';
  execFileSync(npm, ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    cwd: root,
    stdio: 'inherit',
  });
}

const browsers = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

export function findBrowser() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM;
  const folders = (process.env.PATH ?? '').split(path.delimiter);
  const places = browsers.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  return places.find((place) => existsSync(place));
}

/** The roads are walked in a real browser, with a font for the Japanese texts. */
export function installBrowser() {
  const fonts = spawnSync('fc-list', [':lang=ja'], { encoding: 'utf8' });
  const missing = [
    ...(findBrowser() ? [] : ['chromium']),
    ...(fonts.stdout?.trim() ? [] : ['fonts-noto-cjk']),
  ];
  if (missing.length === 0) return;
  const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: 'inherit' });
  if (process.getuid?.() === 0 && !apt('update').error) apt('install', '-y', ...missing);
  if (!findBrowser()) {
    console.error('The browser tests need Chromium: install it, or name it in CHROMIUM.');
    process.exit(1);
  }
}
