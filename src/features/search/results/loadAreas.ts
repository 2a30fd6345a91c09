import { getListArea } from '@/data/api/shops';
import { dispatch } from '@/data/store/access';
import { updateMstAreas } from '@/data/store/actions/stack';
import { isArray } from '@/data/util/lists';
import { responseSuccess } from '@/data/util/response';

/** The prefectures to choose from; those of the last load stay when none come. */
export async function loadAreas(): Promise<void> {
  try {
    const answer = await getListArea();
    if (responseSuccess(answer) && isArray(answer.data)) dispatch(updateMstAreas(answer.data));
  } catch {
    // Their screen offers to load them again.
  }
}
