import { setNow } from '@/platform/clock';
import { backend } from '@/testing/backend';

/** A Wednesday morning with all shops open and a backend that remembers nothing. */
beforeEach(async () => {
  setNow('2027-01-06T10:02');
  await backend.reset();
});
