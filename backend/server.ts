/*
 * Puts together the HTTP server that answers the app from a world held in memory. A request first
 * gets its cross-origin headers, then passes the switches and the token check, and then reaches a
 * route of one of the area modules or the not-found handler. Errors thrown on the way become
 * answers in the app's error format. World and switches are shared by the hooks and areas of one
 * backend, and a second backend gets its own.
 */
import fastify, { type FastifyInstance } from 'fastify';
import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';

import { loosenAnswers } from './answerShape';
import { exportedApp, serveRoot } from './exportedApp';
import { page } from './html';
import { knownPath } from './paths';
import { Refusal } from './refusal';
import { Switches } from './switches';
import { tokenOf, World } from './world';

export type Options = {
  /** An instant, an ISO text, or "10:00" for today at that time. */
  now?: string | number;
  /**
   * Shifts and passers-by follow from it, so the same seed gives the same ones again.
   */
  seed?: string;
  /** The clock stands still, for tests. */
  frozen?: boolean;
  /** Milliseconds by which answers may be late, each by its own part of them. */
  late?: number;
  /** Folder of the exported browser app. */
  app?: string;
};

export type Backend = FastifyInstance & { world: World; switches: Switches };

/**
 * What a module in the areas folder has to export; nothing checks this before register is called.
 */
type Area = { register: (app: FastifyInstance, world: World, switches: Switches) => void };

/**
 * Gives milliseconds since 1970, or undefined when no time was asked for. Texts without a zone are
 * read as Japanese time.
 */
export const instant = (now: Options['now']): number | undefined => {
  if (now === undefined || typeof now === 'number') return now;
  if (/^\d{1,2}:\d{2}$/.test(now)) {
    // Moving the clock 9 hours on and reading the UTC date gives the date in Japan: at 20:00 UTC
    // on 6 January it is already the 7th there.
    const today = new Date(Date.now() + 9 * 3600_000).toISOString().slice(0, 10);
    return Date.parse(`${today}T${now.padStart(5, '0')}:00+09:00`);
  }
  // A text that ends in Z or an offset keeps its zone; any other gets +09:00.
  const value = Date.parse(/(Z|[+-]\d{2}:?\d{2})$/.test(now) ? now : `${now}+09:00`);
  if (isNaN(value)) throw new Error(`Not a time: ${now}`);
  return value;
};

/**
 * Tests are left out because loading them would run them. Sorting makes the order of registration
 * independent of the file system.
 */
const areaFiles = () =>
  readdirSync(join(__dirname, 'areas'))
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .sort();

/** A stand-in of the chain's backend, with a world of its own. */
export const createBackend = (options: Options = {}): Backend => {
  const world = new World(options.seed ?? 'velmora', instant(options.now), !!options.frozen);
  const app = fastify({
    bodyLimit: 20 * 1024 * 1024,
    routerOptions: { ignoreTrailingSlash: true, ignoreDuplicateSlashes: true },
  });
  const switches = new Switches(world);

  app.removeContentTypeParser('application/json');
  // Handlers get an empty object for an empty or unreadable JSON body, where Fastify's own parser
  // would answer with an error.
  app.addContentTypeParser('application/json', { parseAs: 'string' }, (_, body, done) => {
    try {
      done(null, body ? JSON.parse(String(body)) : {});
    } catch {
      done(null, {});
    }
  });
  // Types without a parser of their own arrive as a raw buffer; without this Fastify would answer
  // 415.
  app.addContentTypeParser('*', { parseAs: 'buffer' }, (_, body, done) => done(null, body));

  app.addHook('onRequest', async (request, reply) => {
    reply.header('access-control-allow-origin', request.headers.origin ?? '*');
    reply.header('vary', 'Origin');
    // A preflight request ends here, before the token check, since browsers send it without the
    // customer's token.
    if (request.method !== 'OPTIONS') return;
    reply
      .header('access-control-allow-methods', 'GET, POST, PUT, DELETE')
      .header(
        'access-control-allow-headers',
        request.headers['access-control-request-headers'] ?? '*',
      )
      .header('access-control-max-age', '600')
      .code(204);
    return reply.send();
  });

  // Paths under /__ skip both the switches and the token check. Returning the reply tells Fastify
  // that the switches have already answered, so the route doesn't run.
  app.addHook('preHandler', async (request, reply) => {
    if (request.url.startsWith('/__')) return;
    if (switches.answer(request, reply)) return reply;
    if (!request.url.startsWith('/api/')) return;
    const token = tokenOf(request);
    // Only a token that is sent but found in neither store is refused here; a request without one
    // goes on to its route.
    if (token && !world.sessions.has(token) && !world.stepTokens.has(token)) {
      return reply.code(401).send({ ErrorTitle: 'エラー', ErrorDetail: 'Unauthorized' });
    }
  });

  loosenAnswers(app, world);
  // Fastify runs these hooks in the order they were added, so a payload is replaced first and
  // delayed afterwards.
  app.addHook('onSend', (request, reply, payload) => switches.replace(request, reply, payload));
  const { late } = options;
  if (late) {
    // With late at 300, each API answer waits between 0 and just under 300 milliseconds. Zero adds
    // no hook.
    app.addHook('onSend', async ({ url }) => {
      if (url.startsWith('/api/')) await sleep(Math.random() * late);
    });
  }

  app.setErrorHandler((error: Error & { statusCode?: number }, request, reply) => {
    // A refusal is an expected answer, so it is sent with its own text and not logged.
    if (error instanceof Refusal) {
      return reply.code(error.options.status ?? 400).send(error.body());
    }
    // Client errors such as a body over the limit keep their code without a log entry; errors
    // without a code count as 500.
    if (!error.statusCode || error.statusCode >= 500) console.error(request.url, error);
    return reply
      .code(error.statusCode ?? 500)
      .send({ ErrorTitle: 'エラー', ErrorDetail: 'サーバーで問題が発生しました。' });
  });

  const sendApp = options.app ? exportedApp(options.app) : undefined;
  serveRoot(app, sendApp);
  app.setNotFoundHandler((request, reply) => {
    // In its own frame the app would show itself.
    if (request.headers['sec-fetch-dest'] === 'iframe') {
      return reply
        .code(404)
        .type('text/html; charset=utf-8')
        .send(page('ページが見つかりません', ''));
    }
    if (!request.url.startsWith('/api/') && sendApp?.(request, reply)) return reply;
    // Strips query, prefix and closing slashes: /api/v2/shops/12/?a=1 becomes shops/12.
    const path = request.url.split('?')[0].replace(/^\/+api\/v2\/+|\/+$/g, '');
    // There are three outcomes: nothing for an unknown path, "write" for a known action that gets
    // a 400 with an explanation, or a function whose result is the answer.
    const known = request.url.startsWith('/api/') && knownPath(request.method, path);
    if (!known) return reply.code(404).send({ ErrorTitle: 'エラー', ErrorDetail: 'Not found' });
    if (known !== 'write') return known();
    const text = `この操作はまだ用意されていません。(${request.method} ${path})`;
    return reply.code(400).send({ ErrorTitle: 'エラー', ErrorDetail: text });
  });

  switches.register(app);
  for (const file of areaFiles()) {
    try {
      // Node caches modules, so a second backend gets the same module object. State that belongs
      // to one world must hang on the world, not on a variable of the module.
      (require(join(__dirname, 'areas', file)) as Area).register(app, world, switches);
    } catch (error) {
      // One area in the making must not stop the work on all the others.
      console.error(`backend/areas/${file}:`, error);
    }
  }
  // This extends the Fastify instance itself, so the result and the app the areas received are one
  // object.
  return Object.assign(app, { world, switches });
};
