import type * as Phone from './network';

export const isOnline: typeof Phone.isOnline = async () => navigator.onLine;

export const addNetworkListener: typeof Phone.addNetworkListener = (listener) => {
  const tell = () => listener(navigator.onLine);
  tell();
  window.addEventListener('online', tell);
  window.addEventListener('offline', tell);
  return () => {
    window.removeEventListener('online', tell);
    window.removeEventListener('offline', tell);
  };
};
