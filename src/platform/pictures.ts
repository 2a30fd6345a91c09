import { Image } from 'react-native';

import { pictureAddress } from './plainPages';

/** Whether a picture can be had there. The system asks for it by itself, without our headers. */
export const isPicture = (uri: string): Promise<boolean> =>
  new Promise((resolve) =>
    Image.getSize(
      pictureAddress(uri),
      (width, height) => resolve(width > 0 && height > 0),
      () => resolve(false),
    ),
  );
