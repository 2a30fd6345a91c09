import { isTrue } from '@/data/util/compare';
import { BODY_60_MINUTES } from '@/resources/constants/booking';
import type { ChosenTime } from '@/types/bookingRequest';
import type { ShopSuggestion } from '@/types/shop';

/** Where the suggestions stand. */
export type SuggestPlace = 'TOP_SUGGEST' | 'SHOP_SUGGEST';

/** Each suggestion says in which of the two places it is shown. */
export const isShownIn = (place: SuggestPlace, suggestion: ShopSuggestion): boolean =>
  isTrue(place === 'TOP_SUGGEST' ? suggestion.app_top_dispflg : suggestion.app_shop_detail_dispflg);

/** The suggested conditions at one of their times. */
export const suggestedTime = (
  suggestion: ShopSuggestion,
  date: string,
  time: string,
): ChosenTime => {
  const { nomination_type = 'NONE', therapist_id, therapist_name, nomination_fee } = suggestion;
  return {
    shop: {
      id: suggestion.shop_id,
      no: suggestion.shop_no,
      record: {
        shop_name: suggestion.shop_name,
        url_type: suggestion.url_type,
        url_for_booking_online_sp: suggestion.url_for_booking_online_sp,
      },
    },
    date,
    persons: suggestion.reservation_customer_number ?? 1,
    slot: {
      time,
      treatment_minutes: suggestion.suggest_minutes,
      product_ids: suggestion.product_ids || BODY_60_MINUTES,
      nomination_type,
      therapist_id: therapist_id ?? '',
      therapist_name,
      nomination_fee: nomination_fee || 0,
    },
  };
};
