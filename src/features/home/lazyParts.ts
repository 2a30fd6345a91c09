import { lazy } from 'react';

// What few customers open, and nobody in the first picture.

export const CoachComponent = lazy(async () => ({
  default: (await import('@/ui/CoachComponent')).CoachComponent,
}));

export const SearchByLocationComponent = lazy(async () => ({
  default: (await import('./place/SearchByLocationComponent')).SearchByLocationComponent,
}));

/** The first generation's home, which the server seldom asks for. */
export const ShopSections = lazy(async () => ({
  default: (await import('./shops/ShopSections')).ShopSections,
}));
export const SearchConditions = lazy(async () => ({
  default: (await import('./header/SearchConditions')).SearchConditions,
}));
