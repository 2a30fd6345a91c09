import { lazy } from 'react';

// What few customers open, and nobody in the first picture.

export const CoachComponent = lazy(async () => ({
  default: (await import('@/ui/CoachComponent')).CoachComponent,
}));

export const SearchByLocationComponent = lazy(async () => ({
  default: (await import('./place/SearchByLocationComponent')).SearchByLocationComponent,
}));

export const DatePicker = lazy(async () => ({
  default: (await import('./dates/DatePicker')).DatePicker,
}));

/** Bar codes come with a library of their own. */
export const MemberCardFace = lazy(async () => ({
  default: (await import('@/ui/MemberCardFace')).MemberCardFace,
}));
