import { AnalyticsName } from '@/resources/analyticsName';
import { Images } from '@/resources/images';
import { t } from '@/resources/translator';
import type { TherapistRankRow } from '@/types/therapist';

const { shop_nomi, shop_fav, shop_reserve } = AnalyticsName.Ranking;

/** What therapists are ranked by, with the events of a booking from a shop's list and from the others. */
export const rankingTypes = [
  {
    type: 1,
    label: t('Ranking.byNominations'),
    icon: Images.IC_RANKING,
    shopEvent: shop_nomi,
    event: 'nomi',
  },
  {
    type: 2,
    label: t('Ranking.byFavourites'),
    icon: Images.ICON_HEART_RANKING,
    shopEvent: shop_fav,
    event: 'fav',
  },
  {
    type: 3,
    label: t('Ranking.byTreatments'),
    icon: Images.ICON_PERSONAL,
    shopEvent: shop_reserve,
    event: 'reserve',
  },
] as const;

export type RankingType = (typeof rankingTypes)[number]['type'];

/** Reported for a booking from a shop's own list; the place counts from 0. */
export const shopReserveEvent = (type: RankingType, place: number) =>
  t(rankingTypes[type - 1].shopEvent, { index: place + 1 });

/** Whose therapists are ranked. Links and banners name them by these numbers. */
export const rankingAreas = [
  { key: 1, label: t('Ranking.nation'), event: 'ja' },
  { key: 2, label: t('Ranking.prefecture'), event: 'near' },
  { key: 3, label: t('Ranking.nearby'), event: 'shop' },
  { key: 4, label: t('Ranking.shop'), event: 'ja' },
] as const;

/** Such as "all_near_fav_2". */
export function reserveEvent(area: number, type: RankingType, place: number): string {
  const areaPart = rankingAreas.find(({ key }) => key === area)?.event ?? 'ja';
  return `all_${areaPart}_${rankingTypes[type - 1].event}_${place + 1}`;
}

/** Gives each row its rank; those with equal counts share one, and the next ranks are left out. */
export function sortTPRanking(rows: readonly TherapistRankRow[]): TherapistRankRow[] {
  const countOf = ({ appoint_sum: count }: TherapistRankRow) => String(count ?? '');
  let rank = 0;
  return rows.map((row, place) => {
    if (place === 0 || countOf(row) !== countOf(rows[place - 1])) rank = place + 1;
    return { ...row, index: rank };
  });
}

export type RankedShop = Pick<TherapistRankRow, 'shop_no' | 'shop_id' | 'shop_name' | 'pref_name'>;

/** Rows of one shop don't always name it. */
export const mapTherapistWithShop = (
  rows: readonly TherapistRankRow[],
  { shop_no, shop_id, shop_name, pref_name }: Partial<RankedShop>,
): TherapistRankRow[] =>
  rows.map((row) => ({
    ...row,
    shop_no: row.shop_no ?? shop_no,
    shop_id: row.shop_id ?? shop_id,
    shop_name: row.shop_name ?? shop_name,
    pref_name: row.pref_name ?? pref_name,
  }));
