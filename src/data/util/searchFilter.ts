import type { Flag, Id } from '@/types/base';
import type { Prefecture } from '@/types/shop';
import type { PrefectureChoice } from '@/types/state';

/** A condition of the shop search that can be switched on. */
interface Chip {
  isSelected?: Flag;
}

const selected = <C extends Chip>(chips: readonly C[]) => chips.filter((chip) => chip.isSelected);

const selectAll = <C extends Chip>(chips: readonly C[], isSelected: boolean) =>
  chips.map((chip) => ({ ...chip, isSelected }));

export const getCountSelectedArr = (chips: readonly Chip[] = []): number => selected(chips).length;

export const clearDataFilterSearch = <C extends Chip>(chips: readonly C[] = []) =>
  selectAll(chips, false);

export const selectAllDataFilterSearch = <C extends Chip>(chips: readonly C[] = []) =>
  selectAll(chips, true);

export const getAreaName = (areas: readonly (Chip & { title?: string })[] = []): string =>
  selected(areas)
    .map((area) => area.title)
    .join(',');

export const getProvinceIds = (provinces: readonly (Chip & { api_pref_id?: Id })[] = []): string =>
  selected(provinces)
    .map((province) => province.api_pref_id)
    .join(',');

/** The prefectures of the address lists as choices of the filter. */
export const prefectureChoices = (prefectures: readonly Prefecture[]): PrefectureChoice[] =>
  prefectures.map(({ Pref: { id, name, api_pref_id } }) => ({ id, title: name, api_pref_id }));

export const getShopTypeID = (types: readonly (Chip & { id?: Id })[] = []): string =>
  selected(types)
    .map((type) => type.id)
    .join(',');
