import { takeFromAddress } from './address.web';
import type * as Phone from './links';
import { addStandInListener } from './standIn.web';

/** Would run in this page, beside the customer's tokens. */
const scripts = ['javascript:', 'vbscript:', 'data:', 'blob:'];

/** Also opens what pages of others ask for. */
export const openUrl: typeof Phone.openUrl = async (url) => {
  const { protocol, href } = new URL(url, window.location.href);
  if (/^https?:$/.test(protocol)) window.open(href, '_blank', 'noopener');
  else if (!scripts.includes(protocol)) window.location.assign(href);
};

export const hasAppFor: typeof Phone.hasAppFor = async () => false;

export const openSettings: typeof Phone.openSettings = async () => undefined;

export const openNetworkSettings: typeof Phone.openNetworkSettings = async () => undefined;

/** `/?link=...` stands for a link that starts the app. */
export const getLaunchLink: typeof Phone.getLaunchLink = async () => takeFromAddress('link');

export const addLinkListener: typeof Phone.addLinkListener = (listener) =>
  addStandInListener((event) => event.type === 'link' && listener(event.url));
