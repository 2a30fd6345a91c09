import { request } from 'node:http';

export type Reply<T> = { status: number; body: T };

/** Asks the stand-in of this Jest worker by Node itself: what the app sends with may be replaced. */
export const ask = <T>(
  method: string,
  path: string,
  body?: unknown,
  token = '',
): Promise<Reply<T>> =>
  new Promise((resolve, reject) => {
    const sent = request(
      {
        host: '127.0.0.1',
        port: Number(process.env.STAND_IN_PORT),
        path,
        method,
        agent: false,
        headers: { 'content-type': 'application/json', 'x-velmora-token': token },
      },
      (answer) => {
        let text = '';
        answer.setEncoding('utf8');
        answer.on('data', (chunk) => (text += chunk));
        answer.on('end', () =>
          resolve({ status: answer.statusCode ?? 0, body: JSON.parse(text || 'null') as T }),
        );
      },
    );
    sent.on('error', reject);
    sent.end(body === undefined ? undefined : JSON.stringify(body));
  });
