import { lazyPart } from './lazyPart';

/** Bar codes come with a library of their own, which few screens need. */
export const MemberCardFace = lazyPart('MemberCardFace');
