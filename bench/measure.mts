/*
 * Measures the exported app in a real browser and prints one row per figure, some of them beside
 * an aim. Sizes come straight from the exported files, so `dist` has to be filled before this
 * runs. Times, counts and distances come from pages opened anew for each round, and the median of
 * the rounds is kept. The top-level awaits run the measurements strictly one after another,
 * because they share one browser and one processor. Printing starts after the last of them, since
 * some rows divide one result by another.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import type { CDPSession, Page } from 'playwright-core';

import { serve } from '../backend/serve';
import { closeBrowser, openApp, openPage } from '../e2e/browser';
import { root } from '../scripts/setUp.mjs';

/**
 * Odd, so that the median is a value that was really measured and not a choice between two.
 */
const ROUNDS = 5;

/**
 * Sorts the caller's array in place, so hand it one that nobody else needs in order. Five values
 * give index 2, fifteen give index 7; an even count would give the upper of the two middle ones.
 */
const median = (values: number[]) => values.sort((a, b) => a - b)[Math.floor(values.length / 2)];

/** Counts the milliseconds that a page spends in scripts, from before its first one. */
function stopwatch() {
  // Set by `onPage`, so `read` works only after the page has been opened with it.
  let session: CDPSession;
  return {
    onPage: async (page: Page) => {
      session = await page.context().newCDPSession(page);
      // Counts the page's own thread, so that other programs on the machine matter less.
      await session.send('Performance.enable', { timeDomain: 'threadTicks' });
    },
    // The counter runs on from the page's start and is not reset by reading; a span is the
    // difference of two readings.
    read: async () => {
      const { metrics } = await session.send('Performance.getMetrics');
      // The browser counts in seconds. A missing metric becomes NaN, which shows up in the printed
      // row, where 0 would pass for a very good result.
      return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? NaN);
    },
  };
}

/**
 * `onPage` runs before the app's address is loaded, early enough for a stopwatch or a script that
 * must be there first. Each call starts its own backend, so each caller has to call `close`.
 */
const openBench = (onPage?: (page: Page) => Promise<unknown>) =>
  openApp({ customer: 'plain', realTimers: true, onPage });

/**
 * One round ends before the next begins, so that they do not compete for the processor. A round
 * that throws ends the whole bench, with no row printed.
 */
async function rounds(measure: () => Promise<number>): Promise<number> {
  const values: number[] = [];
  for (let round = 0; round < ROUNDS; round++) values.push(await measure());
  return median(values);
}

/**
 * Names longer than 52 characters are not cut; they only push their value to the right. The aim is
 * printed for the reader and compared with nothing.
 */
const line = (name: string, value: string, aim?: string) =>
  console.log(`${name.padEnd(52)} ${value}${aim ? ` (aim: ${aim})` : ''}`);
const ms = (value: number) => `${value.toFixed(0)} ms`;

const dist = path.join(root, 'dist/web');

/** Scripts that the page loads before the home can be used. */
function firstLoad(): number {
  const html = readFileSync(path.join(dist, 'index.html'), 'utf8');
  // The sources may begin with a slash; `path.join` below still puts them under `dist`.
  const scripts = [...html.matchAll(/src="([^"]+\.js)"/g)].map(([, source]) => source);
  // The home's script is added by the start of its name, as the rest of the file name is not known
  // here. If that start changes, the sum no longer includes the home.
  const home = readdirSync(path.join(dist, '_expo/static/js/web'))
    .filter((name) => name.startsWith('TopScreen-'))
    .map((name) => `_expo/static/js/web/${name}`);
  // Each file is compressed by itself, as separate downloads would be, and a name listed twice
  // counts once.
  return [...new Set([...scripts, ...home])].reduce(
    (sum, name) => sum + gzipSync(readFileSync(path.join(dist, name))).length,
    0,
  );
}

/** What phones load of the app. */
function bytecode(): number {
  const folder = path.join(root, 'dist/android/_expo/static/js/android');
  // The Android export is made with source maps, which lie in the same folder and would swell the
  // sum. The size is that of the files on disk, uncompressed.
  return readdirSync(folder)
    .filter((name) => !name.endsWith('.map'))
    .reduce((sum, name) => sum + statSync(path.join(folder, name)).size, 0);
}

async function blankPage() {
  const { port, server } = await serve({ app: path.join(root, 'dist/blank') });
  const watch = stopwatch();
  const { page, close } = await openPage(`http://localhost:${port}/`, watch.onPage);
  await page.getByText('blank').waitFor();
  const time = await watch.read();
  await close();
  // `close` alone only stops new connections and would wait for those that the browser has kept
  // open.
  server.closeAllConnections();
  server.close();
  return time;
}

/** Until the tabs are drawn, and until the ways into a booking can be pressed. */
async function start() {
  const watch = stopwatch();
  const { page, close } = await openBench(watch.onPage);
  await page.getByRole('tab', { name: 'ホーム' }).waitFor();
  // Both readings count from the start of the page, so the time until the home is usable includes
  // the time until the tabs are drawn.
  const tabsDrawn = await watch.read();
  await page.getByText('から選ぶ').first().waitFor();
  const homeUsable = await watch.read();
  await close();
  return { tabsDrawn, homeUsable };
}

// In turns, so that a busy moment of the machine meets both pages.
const starts: ({ blankDrawn: number } & Awaited<ReturnType<typeof start>>)[] = [];
// Fifteen pairs, each with the blank page first and the app right after it.
for (let round = 0; round < 3 * ROUNDS; round++) {
  starts.push({ blankDrawn: await blankPage(), ...(await start()) });
}
/**
 * Each `map` makes a new array, so the sorting in `median` leaves `starts` alone. The three
 * medians may come from different rounds.
 */
const blank = median(starts.map(({ blankDrawn }) => blankDrawn));
const tabs = median(starts.map(({ tabsDrawn }) => tabsDrawn));
const home = median(starts.map(({ homeUsable }) => homeUsable));

/** Components drawn until the home has settled, new ones and all repeats. */
const renders = await rounds(async () => {
  // React looks for its hook while it is being loaded, so the counter has to be in the page before
  // the app's scripts.
  const { page, close } = await openBench((opened) =>
    opened.addInitScript({ path: path.join(root, 'bench/countRenders.js') }),
  );
  await page.getByText('本日').first().waitFor();
  await page.waitForLoadState('networkidle');
  // Quiet on the network does not mean that drawing is over; the extra second lets late renders be
  // counted too.
  await page.waitForTimeout(1000);
  const count = await page.evaluate(() => (globalThis as unknown as { renders: number }).renders);
  await close();
  return count;
});

/** How far anything on the home moves once it can be pressed. */
const moves = await rounds(async () => {
  const { page, close } = await openBench((opened) =>
    opened.addInitScript({ path: path.join(root, 'bench/watchButtons.js') }),
  );
  await page.getByText('本日').first().waitFor();
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(1000);
  // The largest distance is found inside the page, as the map's keys are elements. The leading 0
  // is the result when no button has moved; without it an empty map would give -Infinity.
  const way = await page.evaluate(() =>
    Math.max(0, ...(globalThis as unknown as { moves: Map<Element, number> }).moves.values()),
  );
  await close();
  return way;
});

/** The longest task while the wheel turns down and up; the browser reports none below 50 ms. */
async function longestTask(page: Page): Promise<number> {
  // Not awaited yet: the observer has to be listening while the wheel turns below. Awaiting it
  // here would measure a page at rest.
  const longest = page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        let most = 0;
        new PerformanceObserver((tasks) => {
          for (const { duration } of tasks.getEntries()) most = Math.max(most, duration);
        }).observe({ type: 'longtask' });
        // The window has to outlast the turning: 40 turns with 30 ms of waiting are 1.2 s, plus
        // the time that the wheel events take.
        setTimeout(() => resolve(most), 2500);
      }),
  );
  await page.mouse.move(180, 500);
  for (let turn = 0; turn < 40; turn++) {
    // Twenty turns of 160 px go down 3200 px, and twenty more come back up.
    await page.mouse.wheel(0, turn < 20 ? 160 : -160);
    await page.waitForTimeout(30);
  }
  return longest;
}

const homeScroll = await rounds(async () => {
  const { page, close } = await openBench();
  await page.getByText('本日').first().waitFor();
  // Waits for the loading to end first, or its long tasks would be taken for those of scrolling.
  await page.waitForLoadState('networkidle');
  const time = await longestTask(page);
  await close();
  return time;
});

const SEARCH = 'reservations/search_shop';

const listScroll = await rounds(async () => {
  const { page, address, control, close } = await openBench();
  // A real answer serves as the pattern, so the long list has shops with the fields that the app
  // expects.
  const found = await fetch(`${address}/api/v2/${SEARCH}?limit=50`);
  const { shops } = (await found.json()) as { shops: { id: number }[] };
  // Repeats the found shops in turn until there are 200, each with ids of its own. If 50 were
  // found, index 50 is the first shop again, with id 50 and shop_id "10050".
  const many = Array.from({ length: 200 }, (_, index) => ({
    ...shops[index % shops.length],
    id: index,
    shop_id: String(10_000 + index),
  }));
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByText('都道府県', { exact: true }).click();
  // Has to be in place before the prefecture is pressed, which starts the search.
  await control('next', {
    path: SEARCH,
    body: { shops: many, total_number_shops: many.length },
    times: 9,
  });
  await page.getByRole('button', { name: '東京都' }).click();
  // The number 200 in the heading shows that the prepared list has arrived and not the backend's
  // own.
  await page.getByText('検索結果　200件').waitFor();
  const time = await longestTask(page);
  await close();
  return time;
});

/** Script time from a press to what it draws. */
async function pressTime(
  ready: (page: Page) => Promise<unknown>,
  press: (page: Page) => Promise<unknown>,
  drawn: (page: Page) => Promise<unknown>,
) {
  return rounds(async () => {
    const watch = stopwatch();
    const { page, close } = await openBench(watch.onPage);
    await ready(page);
    await page.waitForLoadState('networkidle');
    // Read only once the network is quiet, so that the start of the app is not charged to the
    // press. With 900 ms before and 1140 ms after, the press cost 240 ms.
    const before = await watch.read();
    await press(page);
    await drawn(page);
    const time = (await watch.read()) - before;
    await close();
    return time;
  });
}

const SHOP = '渋谷道玄坂店';
const toSearch = async (page: Page) => {
  await page.getByRole('tab', { name: '店舗検索' }).click();
  await page.getByRole('button', { name: SHOP }).first().waitFor();
};
const toCalendar = async (page: Page) => {
  await toSearch(page);
  await page.getByRole('button', { name: 'カレンダー予約' }).first().click();
  // A time on offer shows that the calendar has its answer, so that the next press starts from a
  // finished screen.
  await page.getByRole('button', { name: /15:15/ }).waitFor();
};

/**
 * Also the base with which the shop page and the other day are compared below.
 */
const simplestScreen = await pressTime(
  (page) => page.getByRole('tab', { name: 'ホーム' }).waitFor(),
  (page) => page.getByRole('tab', { name: '店舗連絡' }).click(),
  (page) => page.getByText('チャット一覧').last().waitFor(),
);
const shopPage = await pressTime(
  toSearch,
  (page) => page.getByRole('button', { name: SHOP }).first().click(),
  (page) => page.getByRole('heading', { name: SHOP }).first().waitFor(),
);
const otherDay = await pressTime(
  toCalendar,
  (page) => page.getByRole('button', { name: /01\/07/ }).click(),
  async (page) => {
    // The notice has to be seen before its end is awaited: right after the press it may not be
    // there yet, and waiting for `detached` would succeed at once.
    const loading = page.getByLabel('空き時間を読み込んでいます');
    await loading.waitFor();
    await loading.waitFor({ state: 'detached' });
  },
);

const SLOWED = 4;

/** From an answer to what it draws, on a processor like that of a cheap phone. */
const drawTime = (
  path: string,
  query: string | undefined,
  ready: (page: Page) => Promise<unknown>,
  press: (page: Page) => Promise<unknown>,
) =>
  rounds(async () => {
    const { page, close } = await openApp({ customer: 'plain', realTimers: true, query });
    await ready(page);
    await page.waitForLoadState('networkidle');
    const session = await page.context().newCDPSession(page);
    // Slowed only now, so that the way to the screen runs at full speed and only the measured part
    // is slow.
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWED });
    // Started before the press and awaited after it, so that `start` lies before the request that
    // the press sends.
    const drawn = page.evaluate(async (asked) => {
      const start = performance.now();
      let answered = 0;
      // Looks once per frame and goes on until the answer is in and the loading notice is gone.
      while (!answered || document.querySelector('[aria-label="空き時間を読み込んでいます"]')) {
        await new Promise(requestAnimationFrame);
        const answers = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
        // The same path may have been asked while the screen was being prepared; only a request
        // begun after `start` counts, and the latest of these. Until it is listed, `answered`
        // stays 0 and the loop goes on.
        const answer = answers.findLast(
          ({ name, startTime }) => name.includes(asked) && startTime > start,
        );
        answered = answer?.responseEnd ?? 0;
      }
      // The frame is laid out and painted now, before the next message arrives.
      const { port1, port2 } = new MessageChannel();
      await new Promise((resolve) => {
        port1.onmessage = resolve;
        port2.postMessage(undefined);
      });
      // `responseEnd` and `performance.now()` count from the same origin, so their difference is
      // the time since the answer, without the wait for the backend.
      return performance.now() - answered;
    }, path);
    await press(page);
    const time = await drawn;
    await close();
    return time;
  });

const dayDrawn = await drawTime('get_all_slot_time_in_day', undefined, toCalendar, (page) =>
  page.getByRole('button', { name: /01\/07/ }).click(),
);
/**
 * The link is encoded so that its own `?` and `&` do not split the query of the page's address.
 */
const weekDrawn = await drawTime(
  'get_data_calendar',
  `?link=${encodeURIComponent('velmora://a?state=calendar&shop_id=1301')}`,
  (page) =>
    page
      .getByRole('button', { name: /^1月7日/ })
      .first()
      .waitFor(),
  (page) => page.getByText('次の週').click(),
);

/**
 * 0 means that the observer reported no task at all.
 */
const task = (value: number) => (value ? ms(value) : 'under 50 ms');
/**
 * For example, 300 ms against a base of 120 ms gives "300 ms, 2.5 times" and the name of the base.
 */
const times = (value: number, base: number, name: string) =>
  `${ms(value)}, ${(value / base).toFixed(1)} times ${name}`;

line('First load, compressed', `${(firstLoad() / 1000).toFixed(0)} kB`, '445 kB');
line('Bytecode on phones', `${(bytecode() / 1e6).toFixed(1)} MB`, '6.5 MB');
line('Components drawn until the home has settled', String(renders), '1750');
line("The home's buttons move after they could be pressed", `${moves.toFixed(0)} px`, '0 px');
line('Blank page: script time', ms(blank));
line('Tabs drawn: script time', times(tabs, blank, 'the blank page'), '2.5 times');
line('Home usable: script time', times(home, blank, 'the blank page'), '3.5 times');
line('Longest task while the home scrolls', task(homeScroll));
line('Longest task while a list of 200 shops scrolls', task(listScroll));
line('Chat list, the simplest screen: script time from the press', ms(simplestScreen));
line(
  'Shop page: script time from the press',
  times(shopPage, simplestScreen, 'the simplest screen'),
);
line(
  'Another day on the calendar: script time',
  times(otherDay, simplestScreen, 'the simplest screen'),
);
line('Another day, from the answer, processor slowed 4 times', ms(dayDrawn), '100 ms');
line('Another week, the same', ms(weekDrawn), '100 ms');

// The pages shared this browser, so it closes only after the last measurement.
await closeBrowser();
process.exit(0);
