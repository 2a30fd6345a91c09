const { spawn } = require('node:child_process');
const { existsSync } = require('node:fs');
const path = require('node:path');

/** Starts one stand-in backend for each worker and tells the workers their ports. */
module.exports = async ({ maxWorkers }) => {
  const entry = path.join(__dirname, '../backend/testServers.ts');
  if (!existsSync(entry)) return;
  const child = spawn(process.execPath, ['--import', 'tsx', entry, String(maxWorkers)], {
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  global.standInProcess = child;
  process.env.STAND_IN_PORTS = await new Promise((resolve, reject) => {
    let text = '';
    child.stdout.on('data', (chunk) => {
      text += chunk;
      if (text.includes('\n')) resolve(text.split('\n')[0]);
    });
    child.on('exit', (code) => reject(new Error(`The stand-in backends ended with ${code}`)));
  });
};
