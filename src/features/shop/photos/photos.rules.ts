import { getURIImageShop } from '@/data/shops/shops';
import { sameId } from '@/data/util/compare';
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

interface Cell {
  weight: number;
  /** Nothing in an empty cell. */
  photo?: { uri: string; index: number };
}

/**
 * All photos in rows: one alone, then two of uneven width. In the last row an empty cell stands behind
 * each photo.
 */
export function unevenRows(photos: readonly ShopImage[]): Cell[][] {
  const rows: Cell[][] = [];
  photos.forEach((photo, index) => {
    const place = index % 3;
    if (place < 2) rows.push([]);
    const cell = { uri: photoAddress(photo), index };
    rows[rows.length - 1].push({ weight: [10, 4, 6][place], photo: cell });
  });
  const last = rows.pop();
  return last ? [...rows, last.flatMap((cell) => [cell, { weight: 4 }])] : rows;
}
