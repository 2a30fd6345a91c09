// Requests go out through Node's own network: the one that Expo puts in place needs a phone.
const { runInThisContext } = require('node:vm');

for (const name of ['fetch', 'Request', 'Response', 'Headers']) {
  Object.defineProperty(globalThis, name, {
    value: runInThisContext(name),
    configurable: true,
    writable: true,
  });
}

// Numbered as they are sent: on their way requests overtake each other.
const send = globalThis.fetch;
let sent = 0;
globalThis.fetch = (target, options) => {
  const request = new Request(target, options);
  request.headers.set('x-sent', String(++sent));
  return send(request);
};
