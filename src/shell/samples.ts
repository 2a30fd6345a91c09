import type { RouteName } from '@/navigation/routeNames';

/** Screens to which no other leads, each with what it is opened with from the gallery. */
export const samples: Partial<Record<RouteName, object>> = {
  ChooseLogin: { loginAnonymous: true },
  RequestRegister: {},
  ConfirmEmailRegistration: {},
  MemberInfo: {},
  TermOfUseScreen: {},
  PolicyScreenMP: {},
  PrivacyScreen: {},
  InfoEmailNewsScreen: {},
  PaymentScreen: {},
};
