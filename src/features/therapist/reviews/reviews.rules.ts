import dayjs from 'dayjs';

import { t } from '@/resources/translator';
import type { TherapistReview, TherapistReviews } from '@/types/therapist';

/** The part of all reviews that gave that many stars, in percent. */
export function shareOf(counts: TherapistReviews['total_star'], stars: 1 | 2 | 3 | 4 | 5): number {
  const total = Number(counts?.total) || 0;
  return total > 0 ? ((Number(counts?.[`star_${stars}`]) || 0) * 100) / total : 0;
}

/** Such as "女性/30代". */
export function reviewerText({ gender, age }: TherapistReview): string {
  const words = { 1: t('TherapistReviews.man'), 2: t('TherapistReviews.woman') };
  const decade = age ? t('TherapistReviews.age', { value: age }) : '';
  return [words[Number(gender) as 1 | 2], decade].filter(Boolean).join('/');
}

export const treatedText = ({ treatment_date: date }: TherapistReview): string =>
  date ? t('TherapistReviews.treated', { month: dayjs(date).format('YYYY/M') }) : '';
