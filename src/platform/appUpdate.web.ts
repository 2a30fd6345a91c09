import type * as Phone from './appUpdate';

const KEY = 'reloaded-for';

/** A page that was left open gets the newer version by being loaded again, once. */
export const updateSource: typeof Phone.updateSource = {
  platform: 'android',
  find: (version) => {
    if (localStorage.getItem(KEY) !== version) {
      localStorage.setItem(KEY, version);
      window.location.reload();
    }
    return undefined;
  },
};
