import type * as Phone from './splash';

export const keepSplash: typeof Phone.keepSplash = () => undefined;

export const hideSplash: typeof Phone.hideSplash = () => undefined;
