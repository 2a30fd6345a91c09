import { lazy } from 'react';

/** Bar codes come with a library of their own, which few screens need. */
export const MemberCardFace = lazy(async () => ({
  default: (await import('./MemberCardFace')).MemberCardFace,
}));
