import { Suspense } from 'react';

import { updateStatusPopupReview } from '@/data/session/popupContent';
import { showFullModal } from '@/data/util/popups';
import { RuntimeFlags } from '@/data/util/runtimeFlags';
import type { Order } from '@/types/reservation';
import { lazyPart } from '@/ui/lazyPart';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    PopupReviewComponent: typeof import('./PopupReviewComponent').PopupReviewComponent;
  }
}

const PopupReviewComponent = lazyPart('PopupReviewComponent');

const asked = new Set<string>();

/** In this run of the app, which counts also when the server has not heard of it. */
export const wasAskedAbout = ({ id }: Order): boolean => asked.has(String(id));

interface Ways {
  /** Label of the link to the whole review. */
  titleRedirect: string;
  closePopupReview?: () => void;
  onPressBackdrop?: () => void;
}

/** Asks the customer once how a visit was. */
export function askAboutVisit(order: Order, { onPressBackdrop, ...ways }: Ways): void {
  asked.add(String(order.id));
  // What else the place has to tell comes when this is closed.
  RuntimeFlags.breakControlPopup = false;
  void updateStatusPopupReview({
    order_id: order.id,
    order_detail_id: order.OrderDetails?.[0]?.id,
  });
  showFullModal(
    <Suspense>
      <PopupReviewComponent item={order} {...ways} />
    </Suspense>,
    onPressBackdrop,
  );
}
