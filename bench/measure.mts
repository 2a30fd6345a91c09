import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';
import { closeBrowser, openApp, openPage } from '../e2e/browser';
import { serve } from '../backend/serve';
import { root } from '../scripts/setUp.mjs';

const ROUNDS = 5;

const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** Counts the milliseconds that a page spends in scripts, from before its first one. */
function stopwatch() {
  let session: CDPSession;
  return {
    onPage: async (page: Page) => {
      session = await page.context().newCDPSession(page);
      await session.send('Performance.enable');
    },
    read: async () => {
      const { metrics } = await session.send('Performance.getMetrics');
      return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? NaN);
    },
  };
}

async function rounds(measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let round = 0; round < ROUNDS; round++) values.push(await measure());
  return median(values);
}

const line = (name: string, value: string) => console.log(`${name.padEnd(52)} ${value}`);
const ms = (value: number) => `${value.toFixed(0)} ms`;

/** Scripts that the page loads before anything is pressed. */
function firstLoad(): number {
  const dist = path.join(root, 'dist/web');
  const html = readFileSync(path.join(dist, 'index.html'), 'utf8');
  const scripts = [...html.matchAll(/src="([^"]+\.js)"/g)].map(([, source]) => source);
  const home = readdirSync(path.join(dist, '_expo/static/js/web'))
    .filter((name) => /^(TopScreen|ReserveTab)-/.test(name))
    .map((name) => `_expo/static/js/web/${name}`);
  return [...new Set([...scripts, ...home])].reduce(
    (sum, name) => sum + gzipSync(readFileSync(path.join(dist, name))).length,
    0,
  );
}

const blank = await rounds(async () => {
  const { port, server } = await serve({ app: path.join(root, 'dist/blank') });
  const watch = stopwatch();
  const { page, close } = await openPage(`http://localhost:${port}/`, watch.onPage);
  await page.getByText('blank').waitFor();
  const time = await watch.read();
  await close();
  server.closeAllConnections();
  server.close();
  return time;
});

const tabs = await rounds(async () => {
  const watch = stopwatch();
  const { page, close } = await openApp({ customer: 'plain', onPage: watch.onPage });
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  const time = await watch.read();
  await close();
  return time;
});

/** The ways into a booking can be pressed. */
const home = await rounds(async () => {
  const watch = stopwatch();
  const { page, close } = await openApp({ customer: 'plain', onPage: watch.onPage });
  await page.getByText('から選ぶ').first().waitFor();
  const time = await watch.read();
  await close();
  return time;
});

/** The browser reports tasks from 50 ms on; 0 stands for none. */
const scroll = await rounds(async () => {
  const { page, close } = await openApp({ customer: 'plain' });
  await page.getByText('本日').first().waitFor();
  await page.waitForLoadState('networkidle');
  const longest = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let most = 0;
        new PerformanceObserver((tasks) => {
          for (const { duration } of tasks.getEntries()) most = Math.max(most, duration);
        }).observe({ type: 'longtask' });
        setTimeout(() => resolve(most), 2500);
      }),
  );
  await page.mouse.move(180, 500);
  for (let turn = 0; turn < 40; turn++) {
    await page.mouse.wheel(0, turn < 20 ? 80 : -80);
    await page.waitForTimeout(30);
  }
  const time = await longest;
  await close();
  return time;
});

line('First load, compressed', `${(firstLoad() / 1000).toFixed(0)} kB`);
line('Blank page: script time', ms(blank));
line('Tabs drawn: script time', `${ms(tabs)}, ${(tabs / blank).toFixed(1)} times the blank page`);
line('Home usable: script time', `${ms(home)}, ${(home / blank).toFixed(1)} times the blank page`);
line('Longest task while the home scrolls', scroll ? ms(scroll) : 'below 50 ms');

await closeBrowser();
process.exit(0);
