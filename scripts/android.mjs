// Builds and starts the app on a connected phone or emulator, which reaches the stand-in through adb.
import { spawn, spawnSync } from 'node:child_process';

import { installPackages, root } from './setUp.mjs';

installPackages();
if (spawnSync('adb', ['reverse', 'tcp:8090', 'tcp:8090'], { stdio: 'inherit' }).error) {
  console.error('This needs the Android SDK, with adb on the PATH.');
  process.exit(1);
}
const backend = ['--import', 'tsx', 'backend/main.ts'];
const standIn = spawn(process.execPath, backend, { cwd: root, stdio: 'inherit' });
spawn(process.execPath, ['node_modules/expo/bin/cli', 'run:android'], {
  cwd: root,
  stdio: 'inherit',
}).on('exit', (code) => {
  standIn.kill();
  process.exit(code ?? 1);
});
