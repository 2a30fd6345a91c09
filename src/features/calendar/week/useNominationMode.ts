import { checkFlagHighLoad } from '@/data/api/content';
import { useRead } from '@/data/requests/useRead';
import { bodyOf } from '@/data/util/response';

import { nominationMode, type NominationMode } from './nominations.rules';

/** What the server shows of the therapists. Without its word a calendar offers what the shop has. */
export function useNominationMode(): NominationMode | undefined {
  const flag = useRead('mode', async () => ({
    mode: nominationMode((await bodyOf(checkFlagHighLoad()))?.data?.flag_display_therapist),
  }));
  return flag.data?.mode;
}
