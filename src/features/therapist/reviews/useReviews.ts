import { useMemo, useState } from 'react';

import { getReviewTherapist } from '@/data/api/therapists';
import { useRead } from '@/data/requests/useRead';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { fieldsOf } from '@/data/util/response';
import type { Id } from '@/types/base';
import type { TherapistReview } from '@/types/therapist';

const PAGE = 5;

/** The reviews of a therapist, page by page. */
export function useReviews(therapistId: Id | null | undefined) {
  const { send } = useSendingLock();
  const { data, status, reload } = useRead(therapistId ? String(therapistId) : undefined, () =>
    fieldsOf(getReviewTherapist(therapistId!, PAGE, 0), 'data'),
  );
  const [more, setMore] = useState<{ reviews: TherapistReview[]; offset: number }>({
    reviews: [],
    offset: 0,
  });
  const [hasFailed, setFailed] = useState(false);

  // The list asks for more whenever it is given other reviews: the same ones must stay the same.
  const reviews = useMemo(
    () => [...(data?.data_reviews_detail ?? []), ...more.reviews],
    [data, more],
  );
  const offset = more.offset + PAGE;
  const hasMore = Number(data?.total_star?.total ?? 0) > offset;

  const loadMore = async () => {
    if (!therapistId || !hasMore) return;
    await send(async () => {
      setFailed(false);
      try {
        const page = await fieldsOf(getReviewTherapist(therapistId, PAGE, offset), 'data');
        if (!page) return;
        setMore({ reviews: [...more.reviews, ...(page.data_reviews_detail ?? [])], offset });
      } catch {
        setFailed(true);
      }
    });
  };

  return {
    counts: data?.total_star,
    reviews,
    status,
    reload,
    loadMore,
    /** A further page could not be read. */
    hasFailed,
  };
}
