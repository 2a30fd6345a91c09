// Everything that has to hold before a change lands. `--only types,unit` runs some of it.
import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { parseArgs } from 'node:util';

import { installBrowser, installPackages, noBrowser, quiet, root } from './setUp.mjs';

const { values } = parseArgs({ options: { only: { type: 'string' } } });
const wanted = values.only?.split(',');

installPackages();

const bundle = (platform, folder) => [
  'node_modules/expo/bin/cli',
  ['export', '-p', platform, '--output-dir', folder],
];

const steps = {
  format: ['node_modules/oxfmt/bin/oxfmt', ['--check']],
  lint: ['node_modules/oxlint/bin/oxlint', ['-c', 'oxlint.config.mjs']],
  types: ['node_modules/typescript/bin/tsc', ['--noEmit']],
  browser: bundle('web', 'dist/web'),
  android: bundle('android', 'dist/android'),
  unit: ['node_modules/jest/bin/jest.js', ['--ci']],
  roads: ['e2e/run.mjs', []],
};

let passed = 0;
let failed = 0;

/** By which files that have failed are known. */
const failures = { unit: /^FAIL (\S+)/gm, roads: /([\w-]+\.road\.ts):\d/g };

/** Once more, alone: a machine that is busy elsewhere may answer too late. It is named either way. */
async function tryAgain(name, first) {
  const found = failures[name] ? [...first.output.matchAll(failures[name])] : [];
  const files = [...new Set(found.map(([, file]) => file))];
  if (files.length === 0 || files.length > 5) return first;
  console.log(`${name}, a second try: ${files.join(' ')}\n${first.output}`);
  const [command, args] = steps[name];
  return run(command, [...args, ...files]);
}

const isWanted = (name) => !wanted || wanted.includes(name);

/** Whether it passed, or wasn't asked for. */
async function step(name) {
  if (!isWanted(name)) return true;
  const start = Date.now();
  const first = await run(...steps[name]);
  const { code, output } = first.code === 0 ? first : await tryAgain(name, first);
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`${code === 0 ? 'ok  ' : 'FAIL'} ${name} (${seconds} s)`);
  if (code === 0) passed++;
  else {
    failed++;
    console.log(output);
  }
  return code === 0;
}

// What answers in seconds comes first; a fault there ends it.
const quick = await Promise.all(['format', 'lint', 'types'].map(step));
let canWalk = true;
if (quick.every(Boolean)) {
  if (isWanted('roads')) canWalk = await installBrowser();
  await Promise.all([
    step('unit'),
    // The roads take longest, and wait for the browser's bundle only.
    step('browser').then((built) =>
      Promise.all([built && canWalk && step('roads'), step('android')]),
    ),
  ]);
}
rmSync(`${root}/dist/android`, { recursive: true, force: true });
console.log(`${passed} passed, ${failed} failed`);
if (!canWalk) console.log(`The roads were left out. ${noBrowser}`);
process.exit(failed === 0 && passed > 0 && canWalk ? 0 : 1);

function run(command, args) {
  return new Promise((resolve) => {
    const child = spawn(process.execPath, [command, ...args], {
      cwd: root,
      env: { ...process.env, ...quiet, CI: '1', TZ: 'Asia/Tokyo' },
      stdio: ['ignore', 'pipe', 'pipe'],
    });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('close', (code) => resolve({ code, output }));
  });
}
