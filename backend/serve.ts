import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';

import { createBackend, type Backend, type Options } from './server';

/** Listens, and starts anew from the first world when told to. */
export const serve = async (options: Options & { port?: number; host?: string } = {}) => {
  let backend: Backend = await createBackend(options);
  const server = createServer((request, response) => {
    if (request.method === 'POST' && request.url === '/__/reset') {
      createBackend(options)
        .then((fresh) => {
          backend = fresh;
          response.writeHead(200, { 'content-type': 'application/json' }).end('{}');
        })
        .catch((error) => response.writeHead(500).end(String(error)));
    } else {
      backend.routing(request, response);
    }
  });
  await new Promise<void>((resolve) => {
    server.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  return { port: (server.address() as AddressInfo).port, server };
};
