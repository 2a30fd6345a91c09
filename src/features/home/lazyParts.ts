import { lazyPart } from '@/ui/lazyPart';

declare module '@/ui/lazyPart' {
  interface LazyParts {
    ExperienceTab: typeof import('./scanner/ExperienceTab').ExperienceTab;
    QrcodeBooking: typeof import('./walkIn/QrcodeBooking').QrcodeBooking;
    SearchByLocationComponent: typeof import('./place/SearchByLocationComponent').SearchByLocationComponent;
    SearchConditions: typeof import('./header/SearchConditions').SearchConditions;
    ShopSections: typeof import('./shops/ShopSections').ShopSections;
    TherapistSections: typeof import('./therapists/TherapistSections').TherapistSections;
  }
}

// What few customers open, and nobody in the first picture.
export const CoachComponent = lazyPart('CoachComponent');
export const SearchByLocationComponent = lazyPart('SearchByLocationComponent');

/** The first generation's home, which the server seldom asks for. */
export const ShopSections = lazyPart('ShopSections');
export const TherapistSections = lazyPart('TherapistSections');
export const SearchConditions = lazyPart('SearchConditions');

/** The home's other tabs. */
export const ExperienceTab = lazyPart('ExperienceTab');
export const QrcodeBooking = lazyPart('QrcodeBooking');
