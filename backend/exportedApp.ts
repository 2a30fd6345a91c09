import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { extname, join, resolve, sep } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.map': 'application/json',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.gif': 'image/gif',
  '.webp': 'image/webp',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};
const packable = /\.(html|js|css|json|svg|map|wasm|ttf)$/;

const packed = new Map<string, Buffer>();

const pack = (file: string, encoding: 'br' | 'gzip'): Buffer => {
  const key = `${encoding} ${statSync(file).mtimeMs} ${file}`;
  let content = packed.get(key);
  if (!content) {
    const plain = readFileSync(file);
    content =
      encoding === 'gzip'
        ? gzipSync(plain)
        : brotliCompressSync(plain, { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } });
    packed.set(key, content);
  }
  return content;
};

/** Sends a file of the exported browser app, or its page for an address that only the app knows. */
export const exportedApp = (folder: string) => {
  const root = resolve(folder);
  return (request: FastifyRequest, reply: FastifyReply): boolean => {
    if (request.method !== 'GET' && request.method !== 'HEAD') return false;
    let file: string;
    try {
      file = resolve(join(root, decodeURIComponent(request.url.split('?')[0])));
    } catch {
      return false;
    }
    if (file !== root && !file.startsWith(root + sep)) return false;
    if (!existsSync(file) || statSync(file).isDirectory()) {
      if (!String(request.headers.accept).includes('text/html')) return false;
      file = join(root, 'index.html');
      if (!existsSync(file)) return false;
    }
    const accepted = String(request.headers['accept-encoding']);
    const encoding = accepted.includes('br')
      ? 'br'
      : accepted.includes('gzip')
        ? 'gzip'
        : undefined;
    // Names of bundles change with their content.
    const lasting = /[.-][0-9a-f]{16,}\./.test(file);
    reply
      .type(types[extname(file)] ?? 'application/octet-stream')
      .header('cache-control', lasting ? 'public, max-age=31536000, immutable' : 'no-cache');
    if (encoding && packable.test(file)) {
      reply.header('content-encoding', encoding).header('vary', 'Accept-Encoding');
      reply.send(pack(file, encoding));
    } else reply.send(readFileSync(file));
    return true;
  };
};

export type ExportedApp = ReturnType<typeof exportedApp>;

export const serveRoot = (app: FastifyInstance, send?: ExportedApp): void => {
  app.get('/', (request, reply) => {
    if (!send?.(request, reply)) reply.redirect('/__');
    return reply;
  });
};
