// Requests go out through Node's own network: the one that Expo puts in place needs a phone.
const { runInThisContext } = require('node:vm');

for (const name of ['fetch', 'Request', 'Response', 'Headers']) {
  Object.defineProperty(globalThis, name, {
    value: runInThisContext(name),
    configurable: true,
    writable: true,
  });
}
