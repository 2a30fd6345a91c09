import type * as Phone from './localNotifications';

type TapListener = Parameters<typeof Phone.addTapListener>[0];

const SHOWN_FOR = 8000;
const listeners = new Set<TapListener>();
const notices = new Set<HTMLElement>();

export const areNotificationsAllowed: typeof Phone.areNotificationsAllowed = async () => true;

export const askForNotifications: typeof Phone.askForNotifications = async () => true;

function close(notice: HTMLElement): void {
  notice.remove();
  notices.delete(notice);
}

/** A plain notice at the top of the page; a click is the tap on a phone's notification. */
export const showNotification: typeof Phone.showNotification = async (message) => {
  const notice = document.createElement('button');
  const { title = '', body = '' } = message.notification ?? {};
  notice.textContent = [title, body].filter(Boolean).join('\n');
  notice.style.cssText =
    'position:fixed;top:8px;left:8px;right:8px;z-index:9999;padding:12px 16px;border:0;' +
    'border-radius:12px;background:#fff;color:#222;box-shadow:0 2px 12px #0005;' +
    'font:15px sans-serif;text-align:left;white-space:pre-line';
  notice.onclick = () => {
    close(notice);
    const id = message.messageId ?? '';
    for (const listener of [...listeners]) {
      listener({ id, data: { ...message.data, id } });
    }
  };
  document.body.append(notice);
  notices.add(notice);
  setTimeout(() => close(notice), SHOWN_FOR);
};

export const addTapListener: typeof Phone.addTapListener = (listener) => {
  listeners.add(listener);
  return () => listeners.delete(listener);
};

export const removeAllNotifications: typeof Phone.removeAllNotifications = async () => {
  notices.forEach(close);
};

export const setBadge: typeof Phone.setBadge = async () => undefined;
