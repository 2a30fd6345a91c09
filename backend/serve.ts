import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createBackend, type Backend, type Options } from './server';

/** Listens, and starts anew from the first world when told to. */
export const serve = async (options: Options & { port?: number; host?: string } = {}) => {
  const start = async (): Promise<{ backend: Backend }> => {
    const backend = createBackend(options);
    await backend.ready();
    return { backend };
  };
  let { backend } = await start();
  const server = createServer((request, response) => {
    if (request.method !== 'POST' || request.url !== '/__/reset') {
      backend.routing(request, response);
      return;
    }
    start()
      .then((fresh) => {
        backend.switches.retire();
        backend = fresh.backend;
        response.writeHead(200, { 'content-type': 'application/json' }).end('{}');
      })
      .catch((error) => response.writeHead(500).end(String(error)));
  });
  // A client that the machine keeps waiting would else send into a connection just closed.
  server.keepAliveTimeout = 0;
  await new Promise<void>((resolve) => {
    server.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  return { port: (server.address() as AddressInfo).port, server };
};
