/** What the app expects of the answers; the compiler tells when the two part. */
export type * from '../src/types/booking';
export type * from '../src/types/chat';
export type * from '../src/types/content';
export type * from '../src/types/coupon';
export type * from '../src/types/payment';
export type * from '../src/types/reservation';
export type * from '../src/types/shop';
export type * from '../src/types/therapist';
