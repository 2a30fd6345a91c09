import { createContext } from 'react';

/**
 * False while the sheet around a component still comes up. A field that takes the focus earlier gets
 * a caret on Android, but no keyboard.
 */
export const Settled = createContext(true);
