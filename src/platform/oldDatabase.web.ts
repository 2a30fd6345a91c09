import type * as Phone from './oldDatabase';

/** There was no former app in the browser. */
export const readFirstRow: typeof Phone.readFirstRow = async () => undefined;
