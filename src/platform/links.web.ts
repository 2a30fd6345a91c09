import type * as Phone from './links';

export const openUrl: typeof Phone.openUrl = async (url) => {
  if (/^https?:/.test(url)) window.open(url, '_blank', 'noopener');
  else window.location.assign(url);
};

/** A browser can't tell which apps there are, so pages are the way to go on. */
export const canOpenUrl: typeof Phone.canOpenUrl = async (url) => /^https?:/.test(url);

export const openSettings: typeof Phone.openSettings = async () => undefined;

export const openNetworkSettings: typeof Phone.openNetworkSettings = async () => undefined;

/** `/?link=...` stands for a link that starts the app. It is read once and leaves the address bar. */
export const getLaunchLink: typeof Phone.getLaunchLink = async () => {
  const address = new URL(window.location.href);
  const link = address.searchParams.get('link');
  if (link === null) return null;
  address.searchParams.delete('link');
  window.history.replaceState(window.history.state, '', address);
  return link;
};

export const addLinkListener: typeof Phone.addLinkListener = () => () => undefined;
