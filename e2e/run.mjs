// Walks the roads in a real browser: `node e2e/run.mjs [part of a file's name ...]`.
import { spawn } from 'node:child_process';
import { existsSync, readdirSync } from 'node:fs';
import { availableParallelism } from 'node:os';
import path from 'node:path';

import { root } from '../scripts/setUp.mjs';

if (!existsSync(path.join(root, 'dist/web/index.html'))) {
  console.error('Build the app first: npx expo export -p web --output-dir dist/web');
  process.exit(1);
}
const parts = process.argv.slice(2);
const files = readdirSync(path.join(root, 'e2e'))
  .filter((name) => name.endsWith('.road.ts'))
  .filter((name) => !parts.length || parts.some((part) => name.includes(part)))
  .map((name) => `e2e/${name}`);
if (files.length === 0) {
  console.error(`No road is called ${parts.join(' or ')}.`);
  process.exit(1);
}
// A road waits for half of its time.
const atOnce = Math.ceil(availableParallelism() / 2) + 1;
const args = ['--import', 'tsx', '--test', `--test-concurrency=${atOnce}`, '--test-force-exit'];
spawn(process.execPath, [...args, ...files], { cwd: root, stdio: 'inherit' }).on('exit', (code) =>
  process.exit(code ?? 1),
);
