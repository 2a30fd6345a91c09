import { trackRejections } from '@/platform/rejections';

interface Failure {
  name?: string;
  stack?: string;
  cause?: { stack?: string };
  status?: number;
  message?: string;
  config?: { url?: string };
}

/** Also for a call that was cancelled, which has its address in its message. */
const isRequest = ({ config, name }: Failure) => Boolean(config) || name === 'CanceledError';

const withoutQuery = (text: string | undefined) => text?.split('?')[0];

/** A failed request carries its headers, query and body, which belong in no log. */
function printable(error: unknown): unknown {
  const failure = (error ?? {}) as Failure;
  if (!isRequest(failure)) return error;
  const { config, status, message } = failure;
  return { status, path: withoutQuery(config?.url), message: withoutQuery(message) };
}

export function reportUnhandledFailures() {
  trackRejections({
    onUnhandled(id, error) {
      const failure = (error ?? {}) as Failure;
      const { stack, cause } = failure;
      console.error(`[promise][unhandled] id=${id}`, printable(error));
      if (isRequest(failure)) return;
      if (stack) console.error(`[promise][stack] id=${id}\n${stack}`);
      if (cause?.stack) console.error(`[promise][cause-stack] id=${id}\n${cause.stack}`);
    },
    onHandled(id) {
      console.warn(`[promise][handled] id=${id}`);
    },
  });
}
