import type { Id } from '@/types/base';

type Level = 0 | 1 | 2 | 3;

interface Service {
  isNormal?: boolean;
  isInMaintenance?: boolean;
  /** The home shows and asks for less. */
  isBusy?: boolean;
  /** Little more than the state of the service is read. */
  isOverrun?: boolean;
  /** Some reads go to the other host. */
  hasSecondHost?: boolean;
}

const services = {
  0: { isNormal: true },
  1: { isInMaintenance: true },
  2: { isBusy: true, hasSecondHost: true },
  3: { isBusy: true, isOverrun: true },
} satisfies Record<Level, Service>;

/** What the server's `app_status` means; nothing is known before it has told one. */
export const serviceAt = (level: Id | null | undefined): Service =>
  services[Number(level ?? NaN) as Level] ?? {};

/** Otherwise only the state of the service is read. */
export function isServedAt(level: Id | null | undefined): boolean {
  const { isInMaintenance, isOverrun } = serviceAt(level);
  return !isInMaintenance && !isOverrun;
}
