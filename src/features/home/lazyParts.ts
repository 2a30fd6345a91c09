import { lazyPart } from '@/ui/lazyPart';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    ExperienceTab: typeof import('./scanner/ExperienceTab').ExperienceTab;
    HomeCoupons: typeof import('./coupons/HomeCoupons').HomeCoupons;
    HighLoadPanel: typeof import('./highLoad/HighLoadPanel').HighLoadPanel;
    ModalPoint: typeof import('@/features/campaign/survey/ModalPoint').ModalPoint;
    ModalStoreRegistration: typeof import('./membership/ModalStoreRegistration').ModalStoreRegistration;
    QrcodeBooking: typeof import('./walkIn/QrcodeBooking').QrcodeBooking;
    ReceiveServiceTicket: typeof import('@/features/payment/tickets/ReceiveServiceTicket').ReceiveServiceTicket;
    SearchByLocationComponent: typeof import('./place/SearchByLocationComponent').SearchByLocationComponent;
    SearchConditions: typeof import('./header/SearchConditions').SearchConditions;
    ShopSections: typeof import('./shops/ShopSections').ShopSections;
    ShopRecommendComponent: typeof import('./suggest/ShopRecommendComponent').ShopRecommendComponent;
    TherapistSections: typeof import('./therapists/TherapistSections').TherapistSections;
    TicketComboTab: typeof import('./purchase/TicketComboTab').TicketComboTab;
    TherapistsSuggest: typeof import('./suggest/TherapistsSuggest').TherapistsSuggest;
  }
}

// What few customers open, and nobody in the first picture.
export const CoachComponent = lazyPart('CoachComponent');
export const SearchByLocationComponent = lazyPart('SearchByLocationComponent');

/** The first generation's home, which the server seldom asks for. */
export const ShopSections = lazyPart('ShopSections');
export const TherapistSections = lazyPart('TherapistSections');
export const SearchConditions = lazyPart('SearchConditions');

export const HighLoadPanel = lazyPart('HighLoadPanel');
export const ModalPoint = lazyPart('ModalPoint');
export const ModalStoreRegistration = lazyPart('ModalStoreRegistration');
export const ReceiveServiceTicket = lazyPart('ReceiveServiceTicket');
export const ShopRecommendComponent = lazyPart('ShopRecommendComponent');
export const TherapistsSuggest = lazyPart('TherapistsSuggest');

/** The home's other tabs. */
export const HomeCoupons = lazyPart('HomeCoupons');
export const ExperienceTab = lazyPart('ExperienceTab');
export const QrcodeBooking = lazyPart('QrcodeBooking');
export const TicketComboTab = lazyPart('TicketComboTab');
