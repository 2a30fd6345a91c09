import { takeFromAddress } from './address.web';
import type * as Phone from './links';
import { addStandInListener } from './standIn.web';

export const openUrl: typeof Phone.openUrl = async (url) => {
  if (/^https?:/.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.assign(url);
};

export const hasAppFor: typeof Phone.hasAppFor = async () => false;

export const openSettings: typeof Phone.openSettings = async () => undefined;

export const openNetworkSettings: typeof Phone.openNetworkSettings = async () => undefined;

/** `/?link=...` stands for a link that starts the app. */
export const getLaunchLink: typeof Phone.getLaunchLink = async () => takeFromAddress('link');

export const addLinkListener: typeof Phone.addLinkListener = (listener) =>
  addStandInListener((event) => event.type === 'link' && listener(event.url));
