import { inTime } from './timing';

/**
 * For what the home reads one after the other before it shows anything. On a line that is dead without
 * saying so, as in a station's network, each would take half a minute.
 */
export const soon = <T>(request: Promise<T>): Promise<T | undefined> => inTime(request, 10_000);

/** For what the home can do without: nobody waits long for it, and it doesn't slide in later. */
export const atOnce = <T>(request: Promise<T>): Promise<T | undefined> => inTime(request, 5000);

/** For what can't wait for the next load, some minutes away: a failure is followed by another try. */
export const twice = <T>(ask: () => Promise<T>): Promise<T> => ask().catch(ask);
