import { NavigationHelper } from '@/navigation/NavigationHelper';
import type { Order, OrderReview } from '@/types/reservation';

import { isPosted, ratingOf, type Rating } from './order.rules';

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
    PastTreatmentDetailsScreen: { item: Order };
    ReviewScreen: { item: { Order: Order } };
  }
}

export const openDetails = (item: Order) =>
  NavigationHelper.navigate('PastTreatmentDetailsScreen', { item });

/** To the review pages; what is posted already stands among the details. */
export function openReview(item: Order): void {
  if (isPosted(item)) openDetails(item);
  else NavigationHelper.navigate('ReviewPageScreen', { item, isLike: ratingOf(item) });
}

/** The older review has a page of its own in the home's tab. */
export const openOlderReview = (item: { Order: Order }) =>
  NavigationHelper.open(['BottomTabs', 'TopScreen', 'ReviewScreen'], { item });
