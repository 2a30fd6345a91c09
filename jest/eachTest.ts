import { dispatch } from '@/data/access';
import { ports } from '@/data/ports';
import { clearAllDataAuth } from '@/data/store/actions/auth';
import { clearAllDataStack } from '@/data/store/actions/stack';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import { ignoreKnownWarnings } from '@/navigation/knownWarnings';
import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';

// Screens load their data over HTTP, next to other tests.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 40000 });
  return library;
});

ignoreKnownWarnings();

/** A Wednesday morning with all shops open. */
const NOW = '2027-01-06T10:02';
// The store takes the date of its first search as it is created.
setNow(NOW);

/** What the last test has left running would meet a backend that doesn't know its customer. */
async function endLastTest() {
  // One that failed while it had stopped the time would else hold up all that follow.
  jest.useRealTimers();
  try {
    dispatch(clearAllDataAuth());
    dispatch(clearAllDataStack());
  } catch {
    return; // Tests of plain rules have no store.
  }
  const { request } = jest.requireActual<typeof import('@/data/api/request')>('@/data/api/request');
  request.cancelAllRequests();
  // Both outlive the screens; a test may have put a popup host of its own there.
  ports.popup?.hide?.();
  RuntimeFlags.onPressLogout = false;
  await new Promise(setImmediate);
}

/** A backend that remembers nothing. */
beforeEach(async () => {
  // The app goes on by itself, as on a phone: React is not to ask for an `act` around each answer.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  setNow(NOW);
  await endLastTest();
  await backend.reset();
});

// The next file of this worker would be blamed for what still runs.
afterAll(async () => {
  await endLastTest();
  // What still moves draws its last frame.
  globalThis.requestAnimationFrame = () => 0;
  await new Promise((resolve) => setTimeout(resolve, 20));
});
