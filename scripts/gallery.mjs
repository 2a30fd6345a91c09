// Draws the main screens and the UI kit to pictures in gallery/out: `npm run gallery [part of a name]`.
import { spawnSync } from 'node:child_process';

import { installBrowser, installPackages, quiet, root } from './setUp.mjs';

installPackages();
await installBrowser();
const run = (...args) => {
  const { status } = spawnSync(process.execPath, args, {
    cwd: root,
    env: { ...process.env, ...quiet, CI: '1', TZ: 'Asia/Tokyo' },
    stdio: ['ignore', args.includes('export') ? 'ignore' : 'inherit', 'inherit'],
  });
  if (status !== 0) process.exit(status ?? 1);
};

if (!process.env.NO_BUILD) {
  run('node_modules/expo/bin/cli', 'export', '-p', 'web', '--output-dir', 'dist/web');
}
run('--import', 'tsx', 'e2e/gallery.mts', ...process.argv.slice(2));
