import dayjs from 'dayjs';

import { now } from '@/platform/clock';
import type { PartnerMembership } from '@/types/shop';

export type Membership = 'none' | 'approved' | 'asked' | 'sent';

const known: Partial<Record<string, Membership>> = {
  'Member is not register': 'none',
  'Member is approved': 'approved',
  'Member is not approved': 'asked',
};

/** What the server says of a customer at a shop, in words that come within a successful answer. */
export const membershipOf = ({
  status_code,
  errors = '',
}: PartnerMembership): Membership | undefined =>
  Number(status_code) === 200 ? 'sent' : known[errors];

/** The server takes the hour without morning or afternoon. */
export const startDate = (): string => dayjs(now()).format('YYYY-MM-DD hh:mm');

const pictographs =
  /[\u{10000}-\u{10FFFF}]|[\u0023-\u0039]\uFE0F?\u20E3|[\u00A9\u00AE\u203C\u2049\u2122\u2139\u2190-\u21FF\u231A\u231B\u2328\u23CF\u23E9-\u23F3\u23F8-\u23FA\u24C2\u25AA\u25AB\u25B6\u25C0\u25FB-\u25FE\u2600-\u26FF\u2700-\u27BF\u2934\u2935\u2B05-\u2B07\u2B1B\u2B1C\u2B50\u2B55\u3030\u303D\u3297\u3299]/gu;

/** The shops' systems can't hold pictures in a name. */
export const withoutPictographs = (name: string): string => name.replace(pictographs, '');
