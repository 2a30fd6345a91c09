import type { FastifyInstance } from 'fastify';

const WIDTH = 375;
const HEIGHT = 812;

/** In a wide window the app stands in a frame of a phone's size, else it fills the window. */
const phone = (app: string) => `<!doctype html><html lang="ja"><meta charset="utf-8">
<meta name="viewport" content="width=device-width,initial-scale=1"><title>べるもら</title>
<style>
body{margin:0;height:100vh;display:grid;place-items:center;overflow:hidden;background:#d5d7db}
iframe{width:${WIDTH}px;height:${HEIGHT}px;border:0;border-radius:36px;background:#fff;box-shadow:0 12px 48px rgba(0,0,0,.25)}
@media(prefers-color-scheme:dark){body{background:#33363d}iframe{background:#141a25}}
</style>
<script>if (innerWidth < 500) location.replace('${app}')</script>
<iframe src="${app}" title="べるもら" allow="geolocation; camera; clipboard-read; clipboard-write; web-share"></iframe>
<script>
const frame = document.querySelector('iframe');
const fit = () => (frame.style.scale = Math.min(1, (innerHeight - 32) / ${HEIGHT}));
addEventListener('resize', fit);
fit();
</script></html>`;

/** A page to look at the app on a large screen. `?port=8081`: the app comes from there. */
export const register = (server: FastifyInstance): void => {
  server.get<{ Querystring: { port?: string } }>('/phone', (request, reply) => {
    const port = Number(request.query.port);
    const app = port ? `http://localhost:${port}/` : '/';
    return reply.type('text/html; charset=utf-8').send(phone(app));
  });
};
