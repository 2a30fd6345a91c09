import { sleep } from '@/data/util/timing';
import { keyboardGone } from '@/platform/keyboard';
import type { Id } from '@/types/base';
import { loadParts } from '@/ui/lazyPart';
import { endTurns, whenFree } from '@/ui/popup/turns';

export const startVisit = (place: string, customer: Id, calls: number) => ({
  place,
  customer,
  /** How often they have tapped a message that tells of free times. */
  calls,
  isOver: false,
  /** They have tapped beside an offer: the others wait for the next visit. */
  hasLeftOffers: false,
  /** The end of what is being told. */
  last: Promise.resolve(),
});

/** The customer's stay at one place. */
export type Visit = ReturnType<typeof startVisit>;

export function endVisit(visit: Visit) {
  visit.isOver = true;
  endTurns();
}

/**
 * Gives the way to show what it has to tell, if anything. That gives whether the customer goes on from
 * it to the next step at once.
 */
export type Step = (visit: Visit) => Promise<(() => Promise<boolean>) | undefined>;

/** The screen has to stand there first. */
const FIRST_AFTER = 100;
/** The second tap of a double tap is meant for the popup before. */
export const NEXT_POPUP = 300;
/** By then whoever has followed a popup is elsewhere; who has only closed it hears the rest. */
const ON_THE_WAY = 1500;

/** Tells one thing after the other, as long as the customer stays. */
export function tellAll(visit: Visit, stepsAt: (visit: Visit) => readonly Step[]) {
  const tell = async () => {
    await sleep(FIRST_AFTER);
    if (visit.isOver) return;
    // All ask at once: on a slow line the home is in use before each has had its answer.
    const asked = stepsAt(visit).map((step) => step(visit).catch(() => undefined));
    for (const answer of asked) {
      const show = await answer;
      if (visit.isOver) return;
      if (!show) continue;
      await loadParts();
      await keyboardGone();
      const goesOn = await whenFree(() => visit.isOver || show());
      await sleep(goesOn ? NEXT_POPUP : ON_THE_WAY);
      if (visit.isOver) return;
    }
  };
  // What can't be told now is told another time.
  visit.last = visit.last.then(tell).catch(() => undefined);
}
