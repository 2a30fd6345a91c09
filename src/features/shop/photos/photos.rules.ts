import { sameId } from '@/data/util/compare';
import { getURIImageShop } from '@/data/util/shops';
import type { ShopImage } from '@/types/shop';
import type { Photo } from '@/ui/PhotoViewer';

export const photoAddress = ({ shop_no, image }: ShopImage) => getURIImageShop(shop_no, image);

export const viewerPhotos = (photos: readonly ShopImage[]): Photo[] =>
  photos.map((photo) => ({ uri: photoAddress(photo), caption: photo.caption }));

/** One above two above one above two. */
const GROUP = 6;

/** The shown photos in groups for the grid, each with its place among all. */
export function photoGroups(photos: readonly ShopImage[]) {
  const shown = photos.filter(({ status }) => sameId(status, 0));
  return Array.from({ length: Math.ceil(shown.length / GROUP) }, (_, group) =>
    shown
      .slice(group * GROUP, (group + 1) * GROUP)
      .map((photo, place) => ({ uri: photoAddress(photo), index: group * GROUP + place })),
  );
}
