import { getSortDayJP } from '@/data/util/businessTime';
import { isTrue } from '@/data/util/compare';
import { formatNumberToMoney } from '@/data/util/format';
import { t } from '@/resources/translator';
import type { Numeric } from '@/types/base';
import type { TherapistDetail } from '@/types/therapist';

const STEP = 5000;
const MOST = 50000;

/** How many treatments somebody has given, in steps of 5,000. */
export function treatmentBand(total: Numeric | null | undefined): string {
  const count = Number(total ?? 0);
  if (count >= MOST) return `${formatNumberToMoney(MOST)}件以上`;
  if (count >= STEP) return `${formatNumberToMoney(Math.floor(count / STEP) * STEP)}件~`;
  return count >= 0 ? `~${formatNumberToMoney(STEP - 1)}件` : '';
}

const COMMENT_LENGTH = 30;

export const isLongComment = (comment: string): boolean => comment.length > COMMENT_LENGTH;

/** The treatments, and whether this therapist gives them. */
export const menusOf = (detail: TherapistDetail | undefined) => [
  { name: t('TherapistCard.body'), isOffered: true },
  { name: t('TherapistCard.foot'), isOffered: isTrue(detail?.foot_massage) },
  { name: t('TherapistCard.hand'), isOffered: isTrue(detail?.hand_massage) },
  { name: t('TherapistCard.head'), isOffered: isTrue(detail?.head_massage) },
  { name: t('TherapistCard.neck'), isOffered: isTrue(detail?.neck_massage) },
  { name: t('TherapistCard.calf'), isOffered: isTrue(detail?.calf_massage) },
];

type DayKind = 'holiday' | 'saturday' | 'sunday' | 'weekday';

export function dayKind(date: string, holidays: readonly string[] = []): DayKind {
  if (holidays.includes(date)) return 'holiday';
  const day = getSortDayJP(date);
  if (day === '土') return 'saturday';
  return day === '日' ? 'sunday' : 'weekday';
}
