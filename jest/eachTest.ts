import { setNow } from '@/platform/clock';

/** A Wednesday morning with all shops open. */
beforeEach(() => setNow('2027-01-06T10:02'));
