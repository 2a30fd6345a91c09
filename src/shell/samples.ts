import type { RouteName } from '@/navigation/routeNames';
import type { ShopNo } from '@/types/base';
import type { Order } from '@/types/reservation';

/** The last one of the plain member. */
const visit: Order = {
  id: 9000100,
  no: '1301' as ShopNo,
  shop_name: '新宿西口店',
  shop_telephone_no: '05010048137',
  registered_business_date: '2026-12-28',
  OrderDetails: [
    {
      product_name: 'もみほぐし90分',
      sub_total: 5830,
      TherapistNomination: { therapist_name: '石田\u3000健' },
    },
  ],
};

const photos = Array.from({ length: 7 }, (_, index) => ({
  shop_no: '1301',
  image: `${index + 1}.jpg`,
  status: '0',
}));

/** Screens to which no other leads, each with what it is opened with from the gallery. */
export const samples: Partial<Record<RouteName, object>> = {
  ShowImageBooking: { dataDetailImage: photos },
  ChooseLogin: { loginAnonymous: true },
  RequestRegister: {},
  ConfirmEmailRegistration: {},
  MemberInfo: {},
  TermOfUseScreen: {},
  PolicyScreenMP: {},
  PrivacyScreen: {},
  InfoEmailNewsScreen: {},
  SettingEmailStepDefaultOff: {},
  PaymentScreen: {},
  CardMemberScreen: {},
  BuyChargePointScreen: {},
  SelectMethodPaymentScreen: {},
  SelectMoneyScreen: {},
  ListHistoryResendScreen: {},
  ReviewScreen: { item: { Order: visit } },
  NotifiReviewScreen: {},
  ViewCampaign: {},
  NewsScreen: {},
  SurveyScreen: {},
};
