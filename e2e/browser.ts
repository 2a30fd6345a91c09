import { mkdirSync } from 'node:fs';
import path from 'node:path';
import type { Browser, Page } from 'playwright-core';

import { signIns, type CustomerKey } from '../backend/customers';
import { serve } from '../backend/serve';
import type { NextAnswer } from '../backend/switches';
import { openBrowser, root } from '../scripts/setUp.mjs';

/** A Wednesday morning with all shops open. */
const NOW = '2027-01-06T10:02:00+09:00';

interface Options {
  /** Signed in from the start. */
  customer?: CustomerKey;
  at?: string;
  /** Leaves the browser its own timers: those that a test can move cost time of their own. */
  realTimers?: boolean;
  /** Where the browser is; the shops stay in Japan. */
  timezone?: string;
  theme?: 'light' | 'dark';
  size?: { width: number; height: number };
  /** What stands behind the address, e.g. `?link=...`. */
  query?: string;
  /** Shows the slides for new customers. */
  firstOpen?: boolean;
  /** Shows the guides that explain the screens once. */
  guides?: boolean;
  /** Without it the phone gives no position. */
  position?: { latitude: number; longitude: number } | null;
  /** Further flags for Chromium, e.g. a picture for its camera. */
  args?: string[];
  /** Laid over the stand-in's flags. */
  flags?: Record<string, unknown>;
  /** Runs before the page is loaded. */
  onPage?: (page: Page) => Promise<unknown>;
}

const SHINJUKU = { latitude: 35.6896, longitude: 139.7006 };

export interface OpenedApp {
  page: Page;
  /** Address of the stand-in, which also serves the app. */
  address: string;
  /** Sets the stand-in's switches, see `backend/README.md`. */
  control: (path: string, body?: object) => Promise<unknown>;
  /** Keeps the next answer of a path; the function that comes back lets it go. */
  hold: (path: string, answer?: NextAnswer) => Promise<() => Promise<unknown>>;
  close: () => Promise<void>;
  /** Errors of the page so far. */
  errors: string[];
}

let browser: Promise<Browser> | undefined;
const launch = (args: string[] = []) =>
  openBrowser([
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
    // A press on something that still moves would stop it half way.
    '--disable-smooth-scrolling',
    ...args,
  ]);

/** Opens the exported app on a stand-in backend of its own. */
export async function openApp(options: Options = {}): Promise<OpenedApp> {
  const at = options.at ?? NOW;
  const { port, server } = await serve({ now: at, app: path.join(root, 'dist/web') });
  const address = `http://localhost:${port}`;
  const control = async (target: string, body?: object) => {
    const answer = await fetch(`${address}/__/${target}`, {
      method: body ? 'POST' : 'GET',
      headers: { 'content-type': 'application/json' },
      body: body && JSON.stringify(body),
    });
    return answer.json();
  };
  if (options.flags) await control('switch', { flags: options.flags });

  const own = options.args ? await launch(options.args) : undefined;
  const { position = SHINJUKU } = options;
  const context = await (own ?? (await (browser ??= launch()))).newContext({
    viewport: options.size ?? { width: 375, height: 812 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'ja-JP',
    timezoneId: options.timezone ?? 'Asia/Tokyo',
    colorScheme: options.theme ?? 'light',
    permissions: position ? ['geolocation'] : [],
    geolocation: position ?? undefined,
  });
  const page = await context.newPage();
  // A machine that is busy elsewhere may draw late.
  page.setDefaultTimeout(60_000);
  await page.addInitScript(moveEachFix);
  if (options.realTimers) await page.addInitScript(startDateAt, new Date(at).getTime());
  else await page.clock.install({ time: new Date(at) });

  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  page.on('console', (message) => {
    if (message.type() === 'error') errors.push(message.text());
  });

  await options.onPage?.(page);
  const saved = await savedState(options, control);
  await page.addInitScript((entries) => {
    if (localStorage.length > 0) return;
    for (const [name, value] of entries) localStorage.setItem(name, value);
  }, saved);
  await page.goto(`${address}/${options.query ?? ''}`);

  return {
    page,
    address,
    control,
    hold: async (path, answer) => {
      const held = (await control('hold', { path, answer })) as { id: string };
      return () => control('release', held);
    },
    errors,
    close: async () => {
      await context.close();
      await own?.close();
      server.closeAllConnections();
      server.close();
    },
  };
}

/** Runs in the page: a phone that lies still finds itself some metres away each time. */
function moveEachFix() {
  const { geolocation } = navigator;
  const find = geolocation.getCurrentPosition.bind(geolocation);
  let fixes = 0;
  geolocation.getCurrentPosition = (tell, ...rest) =>
    find(
      ({ coords: { latitude, longitude } }) => {
        fixes += 1;
        const coords = { latitude: latitude + (fixes % 5) * 0.00004, longitude };
        tell({ coords } as GeolocationPosition);
      },
      ...rest,
    );
}

/** Runs in the page. */
function startDateAt(time: number) {
  const RealDate = Date;
  const ahead = time - RealDate.now();
  globalThis.Date = class extends RealDate {
    constructor(...parts: []) {
      super(...((parts.length > 0 ? parts : [RealDate.now() + ahead]) as []));
    }
    static now() {
      return RealDate.now() + ahead;
    }
  } as typeof Date;
}

/** What an earlier run of the app would have left in the phone. */
async function savedState(
  { customer, firstOpen = false, guides = false }: Options,
  control: OpenedApp['control'],
): Promise<[string, string][]> {
  const record = customer
    ? ((await control('login', { id: signIns[customer].id })) as Record<string, unknown>)
    : null;
  const { access_token, refresh_token, ...userInfo } = record ?? {};
  const auth = {
    userInfo: record && userInfo,
    firstOpen,
    firstInstalled: false,
    settingSuggest: true,
  };
  const session = { customer_id: userInfo.customer_id, access_token, refresh_token };
  const { data } = (await control('../api/v2/coachs/get_all_coachs')) as { data: { id: number }[] };
  const coach = {
    coachIds: data.map(({ id }) => id),
    show: false,
    data: {},
    allCoachs: { data: [] },
  };
  return [
    ...(guides ? [] : ([['root.coach', JSON.stringify(coach)]] as [string, string][])),
    ['root.auth', JSON.stringify(auth)],
    ['root.session', JSON.stringify(session)],
  ];
}

/** Any page in a fresh phone-sized window. */
export async function openPage(address: string, onPage?: Options['onPage']) {
  const context = await (
    await (browser ??= launch())
  ).newContext({ viewport: { width: 375, height: 812 }, deviceScaleFactor: 2 });
  const page = await context.newPage();
  await onPage?.(page);
  await page.goto(address);
  return { page, close: () => context.close() };
}

/** Call it after the last test of a file. */
export async function closeBrowser() {
  await (await browser)?.close();
}

export async function screenshot(page: Page, name: string, folder = 'gallery/out') {
  mkdirSync(path.join(root, folder), { recursive: true });
  await page.screenshot({ path: path.join(root, folder, `${name}.png`) });
}
