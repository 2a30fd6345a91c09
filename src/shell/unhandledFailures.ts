import { trackRejections } from '@/platform/rejections';

interface Failure {
  stack?: string;
  cause?: { stack?: string };
  status?: number;
  message?: string;
  config?: { url?: string };
}

/** A failed request carries its headers and body, which belong in no log. */
function printable(error: unknown): unknown {
  const { config, status, message } = (error ?? {}) as Failure;
  if (!config) return error;
  return { status, path: config.url?.split('?')[0], message };
}

export function reportUnhandledFailures() {
  trackRejections({
    onUnhandled(id, error) {
      const { stack, cause, config } = (error ?? {}) as Failure;
      console.error(`[promise][unhandled] id=${id}`, printable(error));
      if (config) return;
      if (stack) console.error(`[promise][stack] id=${id}\n${stack}`);
      if (cause?.stack) console.error(`[promise][cause-stack] id=${id}\n${cause.stack}`);
    },
    onHandled(id) {
      console.warn(`[promise][handled] id=${id}`);
    },
  });
}
