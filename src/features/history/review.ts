import { getDataReviewNotifi } from '@/data/api/reservations';
import { openReservations, openTab } from '@/data/destinations';
import { tellFailure } from '@/data/requests/failure';
import { sameId } from '@/data/util/compare';
import { withOverlay } from '@/data/util/overlay';
import { listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import type { Id } from '@/types/base';
import type { Order, OrderReview } from '@/types/reservation';

import { isPosted, ratingOf, type Rating } from './order.rules';
import type { ReviewAnswers } from './reviews/review.rules';

export interface ReviewPageParams {
  item: Order;
  /** The rating to begin with. */
  isLike: Rating;
  /** Where the review goes when it is posted. */
  gotoScreen: (review: OrderReview) => void;
  /** Replaces going back. */
  backReviewToHistory: () => void;
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    ReviewPageScreen: ReviewPageParams;
    ReviewPageSecondScreen: Pick<ReviewPageParams, 'item' | 'gotoScreen'> & {
      dataFirstReview: ReviewAnswers;
    };
    PastTreatmentDetailsScreen: { item: Order };
    ReviewScreen: { item: { Order: Order } };
  }
}

/** Or goes back to them, which closes the review. */
export const openDetails = (item: Order) =>
  NavigationHelper.navigate('PastTreatmentDetailsScreen', { item }, { pop: true });

/** To the review pages; what is posted already stands among the details. */
export function openReview(item: Order): void {
  if (isPosted(item)) openDetails(item);
  else NavigationHelper.navigate('ReviewPageScreen', { item, isLike: ratingOf(item) });
}

/** The older review has a page of its own in the home's tab. */
export const openOlderReview = (item: { Order: Order }) =>
  NavigationHelper.open(['BottomTabs', 'TopScreen', 'ReviewScreen'], { item });

/** For a notice that asks for a review: the details of that visit, in the tab of the history. */
export async function openVisit(orderId: Id | undefined): Promise<void> {
  try {
    const orders = await unlessLeft(
      withOverlay(() => listOf(getDataReviewNotifi(5, 0, orderId), 'orders')),
    );
    if (!orders) return;
    const item = orders.find(({ id }) => sameId(id, orderId));
    openReservations();
    if (item) openTab('HistoryBookingScreen', ['PastTreatmentDetailsScreen'], { item });
  } catch (failure) {
    tellFailure(failure);
  }
}
