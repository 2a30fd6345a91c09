import type * as Phone from './brightness';

let current = 1;

/** A page can't change the screen; what was set is given back. */
export const getBrightness: typeof Phone.getBrightness = async () => current;

export const setBrightness: typeof Phone.setBrightness = async (level) => {
  current = level;
};

export const restoreBrightness: typeof Phone.restoreBrightness = async (own = current) => {
  current = own;
};
