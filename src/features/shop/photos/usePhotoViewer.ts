import { useState } from 'react';

import type { ShopImage } from '@/types/shop';

import { viewerPhotos } from './photos.rules';

/** Opens photos over the whole screen, beginning with the one that was pressed. */
export function usePhotoViewer(photos: readonly ShopImage[]) {
  const [index, setIndex] = useState(0);
  const [visible, setVisible] = useState(false);
  return {
    open: (pressed: number) => {
      setIndex(pressed);
      setVisible(true);
    },
    props: { photos: viewerPhotos(photos), visible, index, onClose: () => setVisible(false) },
  };
}
