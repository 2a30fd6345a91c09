import {
  getTherapistRankByPref,
  getTherapistRankShopDetail,
  getTpRankAllShop,
  getTpRankOfFirstShop,
  getTpRankOfNearShop,
} from '@/data/api/therapists';
import { useAppSelector } from '@/data/store/hooks';
import { listOf } from '@/data/util/response';

import { mapTherapistWithShop, type RankedShop, type RankingType } from './ranking.rules';
import { useRanking } from './useRanking';

/** The ranking of an area around the place of the home's search. */
export function useAreaRanking(
  area: number,
  type: RankingType,
  shop: Partial<RankedShop> | undefined,
) {
  const latitude = useAppSelector(({ stack }) => stack.paramsLoadHome.latitude ?? 0);
  const longitude = useAppSelector(({ stack }) => stack.paramsLoadHome.longitude ?? 0);
  const { shop_no: no, shop_id: id } = shop ?? {};
  const isOfShop = area === 4 && !!no && !!id;

  const requests = {
    1: () => getTpRankAllShop(type),
    2: () => getTherapistRankByPref(type, longitude, latitude),
    3: () => getTpRankOfNearShop(type, longitude, latitude),
    4: () =>
      isOfShop
        ? getTherapistRankShopDetail(no, id, type)
        : getTpRankOfFirstShop(type, longitude, latitude),
  };
  const request = requests[area as keyof typeof requests];
  const key = [area, type, no, id, latitude, longitude].join(' ');
  return useRanking(key, async () => {
    const rows = request ? await listOf(request()) : [];
    return isOfShop ? rows && mapTherapistWithShop(rows, shop!) : rows;
  });
}
