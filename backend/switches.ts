import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { finished } from 'node:stream';

import { otherFlags, startFlags } from './data/flags';
import { knownPath } from './paths';
import { Refusal } from './refusal';
import { switchesPage } from './switchesPage';
import { japaneseDate, stamp, toTime } from './time';
import type { Level, World } from './world';

export type NextAnswer = {
  status?: number;
  body?: unknown;
  /** Sent as a web page, as a proxy in trouble does. */
  html?: string;
  /** Sent as it stands where JSON belongs. */
  text?: string;
  /** "none" never answers, "cut" closes the connection. */
  fail?: 'none' | 'cut';
  /** The request does its work all the same: only its own answer is lost. */
  isDone?: boolean;
  /** Milliseconds to wait before the answer, whichever it is. */
  delay?: number;
  /** How many requests get it; one unless told otherwise. */
  times?: number;
};

export type Arrived = {
  method: string;
  path: string;
  query: Record<string, unknown>;
  headers: Record<string, unknown>;
  body: unknown;
};

/** What an answer waits at until a test lets it go. */
class Gate {
  open!: () => void;
  readonly opened = new Promise<void>((resolve) => (this.open = resolve));
  private tellSent!: () => void;
  /** At least one answer has gone through, and has left. */
  readonly sent = new Promise<void>((resolve) => (this.tellSent = resolve));

  async pass(reply: FastifyReply): Promise<void> {
    finished(reply.raw, () => this.tellSent());
    await this.opened;
  }
}

/** `isOwn`: what the stand-in answers by itself. */
type Waiting = NextAnswer & { gate?: Gate; isOwn?: boolean };

const pathOf = (url: string) => '/' + url.split('?')[0].replace(/^\/+|\/+$/g, '');

const isFileOfApp = (path: string) => /^\/(_expo|assets)\//.test(path);

/** "coupons.json" is short for "/api/v2/coupons.json". */
const fullPath = (path: string) =>
  /^\/?(api\/|images\/|usr\/|maintenance\.json|booking-config\.json)/.test(path)
    ? pathOf(path)
    : `/api/v2${pathOf(path)}`;

/** An answer set for a mistyped path would wait for ever, unnoticed. */
const isServed = (app: FastifyInstance, path: string) =>
  path.startsWith('/images/') ||
  (['GET', 'POST', 'PUT', 'DELETE'] as const).some(
    (method) =>
      app.hasRoute({ method, url: path }) || knownPath(method, path.replace('/api/v2/', '')),
  );

/** The body of a set answer, with its status and type on the reply. */
const written = ({ status = 200, html, text, body = {} }: NextAnswer, reply: FastifyReply) => {
  reply.code(status).type(html === undefined ? 'application/json' : 'text/html; charset=utf-8');
  return html ?? text ?? JSON.stringify(body);
};

/** Until the answer is due. */
const due = async ({ gate, delay }: Waiting, reply: FastifyReply) => {
  if (delay) await new Promise((resolve) => setTimeout(resolve, delay));
  await gate?.pass(reply);
};

/** What the page of switches and the tests can set from outside. */
export class Switches {
  readonly arrived: Arrived[] = [];
  readonly answers = new Map<string, Waiting[]>();
  /** Answers that wait until their requests have done their work. */
  private readonly replaced = new WeakMap<FastifyRequest, Waiting>();
  private readonly gates = new Map<string, Gate>();
  /** The browser apps that follow this stand-in. */
  private readonly followers = new Set<ServerResponse>();

  constructor(private readonly world: World) {}

  tell(event: Record<string, unknown>): void {
    for (const follower of this.followers) follower.write(`data: ${JSON.stringify(event)}\n\n`);
  }

  /** A new world takes over: followers come back to it by themselves. */
  retire(): void {
    for (const gate of this.gates.values()) gate.open();
    for (const follower of this.followers) follower.end();
  }

  setNext(path: string, answer: Waiting): void {
    const key = fullPath(path);
    this.answers.set(key, [...(this.answers.get(key) ?? []), { times: 1, ...answer }]);
  }

  /** Keeps the next answer of a path back; without one given, that which it has by itself. */
  hold(path: string, answer?: NextAnswer): string {
    const id = randomUUID();
    const gate = new Gate();
    this.gates.set(id, gate);
    this.setNext(path, { ...answer, isOwn: !answer, gate });
    return id;
  }

  /** Lets it go, and waits until it has left; whoever asks for it may still be on the way. */
  async release(id: string): Promise<void> {
    const gate = this.gates.get(id);
    gate?.open();
    let timer: NodeJS.Timeout | undefined;
    const nobody = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Refusal('Nobody asks for the held answer')), 20_000);
    });
    await Promise.race([gate?.sent, nobody]).finally(() => clearTimeout(timer));
  }

  /** True when it has taken over the answer. */
  answer(request: FastifyRequest, reply: FastifyReply): boolean {
    const path = pathOf(request.url);
    if (isFileOfApp(path)) return false;
    this.arrived.push({
      method: request.method,
      path,
      query: request.query as Record<string, unknown>,
      headers: request.headers,
      body: request.body,
    });
    if (this.arrived.length > 2000) this.arrived.shift();

    const waiting = this.answers.get(path);
    const next = waiting?.[0];
    if (!waiting || !next) return false;
    next.times = (next.times ?? 1) - 1;
    if (next.times <= 0) waiting.shift();

    if (next.isDone || next.isOwn) {
      this.replaced.set(request, next);
      return false;
    }
    if (next.fail) reply.hijack();
    void due(next, reply).then(() => {
      if (next.fail === 'cut') request.raw.socket.destroy();
      else if (!next.fail) reply.send(written(next, reply));
    });
    return true;
  }

  /** What goes out in place of the answer of a request that has done its work. */
  async replace(request: FastifyRequest, reply: FastifyReply, payload: unknown): Promise<unknown> {
    const next = this.replaced.get(request);
    if (!next) return payload;
    if (next.fail === 'none') await new Promise(() => undefined);
    await due(next, reply);
    if (next.fail === 'cut') request.raw.socket.destroy();
    return next.isOwn ? payload : written(next, reply.removeHeader('content-length'));
  }

  set(values: Record<string, any>): void {
    const { world } = this;
    if (values.now !== undefined) {
      // A text without a zone is Japanese time.
      const zoned = /(Z|[+-]\d{2}:\d{2})$/.test(values.now) ? values.now : `${values.now}+09:00`;
      world.jump(Date.parse(zoned));
      this.tell({ type: 'clock', now: world.now() });
    }
    if (values.behind !== undefined) world.behind = Number(values.behind);
    if (values.level !== undefined) {
      world.setLevel(Number(values.level) as Level, Number(values.minutes) || undefined);
    }
    if (values.flags) Object.assign(world.flags, values.flags);
    if (values.payments) Object.assign(world.purse.providers, values.payments);
    if (values.ahead) {
      world.jump(world.now() + values.ahead * 60_000);
      this.tell({ type: 'clock', now: world.now() });
    }
    if (values.endSession !== undefined) {
      for (const [token, id] of world.sessions) {
        if (values.endSession === true || String(id) === String(values.endSession)) {
          world.sessions.delete(token);
        }
      }
    }
    if (values.push) this.tell({ type: 'push', message: values.push });
    if (values.link) this.tell({ type: 'link', url: values.link });
  }

  register(app: FastifyInstance): void {
    app.get('/__/events', (_, reply) => {
      reply.hijack();
      reply.raw.writeHead(200, {
        'content-type': 'text/event-stream',
        'cache-control': 'no-cache',
        'access-control-allow-origin': '*',
      });
      const clock = { type: 'clock', now: this.world.now() };
      reply.raw.write(`retry: 500\ndata: ${JSON.stringify(clock)}\n\n`);
      this.followers.add(reply.raw);
      reply.raw.on('close', () => this.followers.delete(reply.raw));
    });
    app.post('/__/next', (request) => {
      const { path, ...answer } = request.body as NextAnswer & { path: string };
      if (!isServed(app, fullPath(path))) throw new Refusal(`Nobody serves ${fullPath(path)}`);
      this.setNext(path, answer);
      return {};
    });
    app.post('/__/hold', (request) => {
      const { path, answer } = request.body as { path: string; answer?: NextAnswer };
      if (!isServed(app, fullPath(path))) throw new Refusal(`Nobody serves ${fullPath(path)}`);
      return { id: this.hold(path, answer) };
    });
    app.post('/__/release', async (request) => {
      await this.release((request.body as { id: string }).id);
      return {};
    });
    app.post('/__/switch', (request) => {
      this.set(request.body as Record<string, any>);
      return {};
    });
    app.get('/__/requests', () => this.arrived);
    app.post('/__/login', (request) => {
      const customer = this.world.customerById((request.body as { id: number }).id);
      if (!customer) throw new Error('No such customer');
      const account = this.world.accountOf(customer);
      return { ...account, customer_id: customer.id, ...this.world.signIn(customer) };
    });
    app.get('/__', (_, reply) => reply.type('text/html; charset=utf-8').send(switchesPage()));
    app.get('/__/state', () => {
      const { world } = this;
      const { date, minutes } = world.businessNow();
      return {
        now: `${japaneseDate(date)} ${toTime(minutes)}`,
        local: stamp(world.now()).slice(0, 16).replace(' ', 'T'),
        level: world.level,
        maintenanceEnd: new Date(world.maintenance.until).toISOString(),
        flags: { ...otherFlags, ...startFlags, ...world.flags },
        payments: world.purse.providers,
        customers: world.customers.map((one) => ({
          id: one.id,
          name: one.record.name,
          email: one.record.email,
          story: one.story,
          sessions: [...world.sessions.values()].filter((id) => id === one.id).length,
        })),
        mails: world.mails.slice(-8).reverse(),
        texts: world.texts.slice(-8).reverse(),
        requests: this.arrived
          .slice(-30)
          .reverse()
          .map(({ method, path }) => `${method} ${path}`),
        waiting: [...this.answers].flatMap(([path, list]) =>
          list.map((answer) => `${path}: ${JSON.stringify(answer)}`),
        ),
      };
    });
    app.get('/__/messages', () => ({ mails: this.world.mails, texts: this.world.texts }));
  }
}
