// Speed of the exported app beside a blank page, on this machine: `npm run bench`.
import { spawnSync } from 'node:child_process';

import { installBrowser, installPackages, quiet, root } from '../scripts/setUp.mjs';

installPackages();
await installBrowser();
const expo = 'node_modules/expo/bin/cli';
const build = (folder, platform, output, ...more) =>
  spawnSync(
    process.execPath,
    [`${root}/${expo}`, 'export', '-p', platform, '--output-dir', output, ...more],
    {
      cwd: `${root}/${folder}`,
      env: { ...process.env, ...quiet, CI: '1', TZ: 'Asia/Tokyo' },
      stdio: ['ignore', 'ignore', 'inherit'],
    },
  ).status === 0 || process.exit(1);

if (!process.argv.includes('--no-build')) {
  build('.', 'web', 'dist/web');
  // As the stores get it: without a map for itself, the bytecode holds what the map would.
  build('.', 'android', 'dist/android', '--source-maps');
  build('bench/blank', 'web', '../../dist/blank');
}
const measured = spawnSync(process.execPath, ['--import', 'tsx', 'bench/measure.mts'], {
  cwd: root,
  env: { ...process.env, TZ: 'Asia/Tokyo' },
  stdio: 'inherit',
});
process.exit(measured.status ?? 1);
