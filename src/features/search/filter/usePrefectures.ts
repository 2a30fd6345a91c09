import { dispatch } from '@/data/access';
import { getProvinceJp } from '@/data/api/shops';
import { useRead } from '@/data/requests/useRead';
import { updateFilterSearchData } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { listOf } from '@/data/util/response';
import { prefectureChoices } from '@/data/util/searchFilter';

async function readPrefectures() {
  const prefectures = await listOf(getProvinceJp());
  if (prefectures) {
    dispatch(updateFilterSearchData({ dataProvinceJp: prefectureChoices(prefectures) }));
  }
  return prefectures;
}

/** Reads the prefectures to choose from if nobody has got them yet. */
export function usePrefectures() {
  const isMissing = useAppSelector(({ stack }) => !stack.dataFilterSearch?.dataProvinceJp?.length);
  const { status, reload } = useRead(isMissing ? 'prefectures' : undefined, readPrefectures);
  return { isMissing, status, reload };
}
