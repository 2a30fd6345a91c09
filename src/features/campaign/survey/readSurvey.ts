import { checkPrivilege, getSurveys } from '@/data/api/coupons';
import { bodyOf, listOf } from '@/data/util/response';
import type { Survey } from '@/types/content';

/** The chain's current survey; null for customers who may not take it, and while there is none. */
export async function readSurvey(): Promise<Survey | null | undefined> {
  const privilege = await bodyOf(checkPrivilege());
  const surveys = await listOf(getSurveys());
  if (!surveys) return undefined;
  return (privilege?.Customer && surveys[0]?.Survey) || null;
}
