import { checkPrivilege, getSurveys } from '@/data/api/campaign';
import { failureOf } from '@/data/requests/failure';
import { listOf } from '@/data/util/response';
import type { Survey } from '@/types/content';

async function mayTakeSurveys(): Promise<boolean | undefined> {
  try {
    const answer = await checkPrivilege();
    return answer && !!answer.data?.Customer;
  } catch (failure) {
    if (failureOf(failure).kind === 'refused') return false;
    throw failure;
  }
}

/** The chain's current survey; null for customers who may not take it, and while there is none. */
export async function readSurvey(): Promise<Survey | null | undefined> {
  const isAllowed = await mayTakeSurveys();
  const surveys = await listOf(getSurveys());
  if (isAllowed === undefined || !surveys) return undefined;
  return (isAllowed && surveys[0]?.Survey) || null;
}
