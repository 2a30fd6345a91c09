import type * as Phone from './plainPages';

/** The browser itself decides what it shows. */
export const isPlainPage: typeof Phone.isPlainPage = () => false;
export const pictureAddress: typeof Phone.pictureAddress = (url) => url;
