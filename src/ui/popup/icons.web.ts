import { Image } from 'react-native';

import { Images } from '@/resources/images';

const icons = [
  Images.Close_Modal,
  Images.ICON_ERROR,
  Images.ICON_NOTICE,
  Images.ICON_CHECK_GREY,
] as { uri: string }[];

/** Fetched with the first screen: most alerts tell that there is no connection. */
export const fetchIcons = () => {
  for (const { uri } of icons) Image.prefetch(uri).catch(() => undefined);
};
