import { parseArgs } from 'node:util';

import { serve } from './serve';

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8090' },
    at: { type: 'string' },
    app: { type: 'string' },
    seed: { type: 'string' },
  },
});

void serve({ port: Number(values.port), now: values.at, seed: values.seed, app: values.app }).then(
  ({ port }) => {
    console.log(
      `Stand-in backend: http://localhost:${port} (switches: http://localhost:${port}/__)`,
    );
  },
);
