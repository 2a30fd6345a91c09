import { lazy } from 'react';

import { sleep } from '@/data/util/timing';

/**
 * What the first picture can do without. Other rooms declare their parts beside `lazyPart`. Each has its
 * line in `shell/screens.ts`, with which it is loaded.
 */
export interface LazyParts {
  CoachComponent: typeof import('./CoachComponent').CoachComponent;
  MemberCardFace: typeof import('./MemberCardFace').MemberCardFace;
}

let load: () => Promise<LazyParts>;

export function offerLazyParts(parts: typeof load) {
  load = parts;
}

/** For what opens by itself: it comes whole, or not at all. */
export const loadParts = () => load();

/** React never asks again for a part that has failed once: it is asked for here until it comes. */
const loadInTheEnd = (): Promise<LazyParts> =>
  load().catch(async () => {
    await sleep(2000);
    return loadInTheEnd();
  });

export const lazyPart = <Name extends keyof LazyParts>(name: Name) =>
  lazy(async () => ({ default: (await loadInTheEnd())[name] }));
