import type * as Phone from './oldDatabase';

/** There was no former app in the browser. */
export const readFirstRow: typeof Phone.readFirstRow = async () => undefined;
export const deleteRows: typeof Phone.deleteRows = async () => undefined;
