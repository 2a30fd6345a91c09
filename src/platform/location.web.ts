import type * as Phone from './location';

export const isLocationAllowed: typeof Phone.isLocationAllowed = async () => {
  if (!navigator.geolocation) return false;
  // Browsers that can't tell ask when the position is read.
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => null);
  return permission ? permission.state === 'granted' : true;
};

export const getPosition: typeof Phone.getPosition = (options) =>
  new Promise((resolve, reject) => {
    if (!navigator.geolocation) {
      reject(new Error('This browser has no position'));
      return;
    }
    // The browser's own limit only begins once its question for permission is answered.
    const limit = setTimeout(() => reject(new Error('No position in time')), options.timeout);
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => {
        clearTimeout(limit);
        resolve({ latitude: coords.latitude, longitude: coords.longitude });
      },
      (failure) => {
        clearTimeout(limit);
        reject(failure);
      },
      options,
    );
  });

/** Reading a position is the only way to ask in a browser. */
export const askForLocation: typeof Phone.askForLocation = async () => {
  if (await isLocationAllowed()) return true;
  try {
    await getPosition({ timeout: 15000, maximumAge: Infinity });
    return true;
  } catch {
    return false;
  }
};
