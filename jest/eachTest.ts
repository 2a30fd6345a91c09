import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';

/** A Wednesday morning with all shops open. */
const NOW = '2027-01-06T10:02';
// The store takes the date of its first search as it is created.
setNow(NOW);

/** A backend that remembers nothing. */
beforeEach(async () => {
  setNow(NOW);
  await backend.reset();
});
