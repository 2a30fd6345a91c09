import { BankQuestionSection } from '@/features/payment/handOver/samples';
import { TicketSection } from '@/features/payment/tickets/samples';
import { TherapistSection } from '@/features/therapist/flip/samples';
import type { ThemeName } from '@/types/state';
import { Gallery as Kit } from '@/ui/gallery/Gallery';

import { ChangeCalendarSample } from './ChangeCalendarSample';
import {
  CardPageSample,
  CouponsSample,
  FavoriteShopsSample,
  MapSample,
  MonthCalendarSample,
  ShopTypesSample,
  VisitsSample,
} from './SampleScreen';
import { ScreenSamples } from './ScreenSamples';

const further = {
  'Screens of their own': ScreenSamples,
  'Month calendar': MonthCalendarSample,
  'Map of a shop': MapSample,
  'Types of shop': ShopTypesSample,
  'Favourite shops': FavoriteShopsSample,
  'Week calendar of a change': ChangeCalendarSample,
  Therapists: TherapistSection,
  'Older visits': VisitsSample,
  'Older coupons': CouponsSample,
  'Older member card': CardPageSample,
  Tickets: TicketSection,
  Payments: BankQuestionSection,
};

export const Gallery = ({ initialTheme }: { initialTheme: ThemeName }) => (
  <Kit initialTheme={initialTheme} further={further} />
);
