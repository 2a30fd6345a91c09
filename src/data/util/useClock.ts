import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';

import { addForegroundListener } from '@/platform/appState';
import { every, now } from '@/platform/clock';

/*
 * Time passes while a screen is open. Whatever offers times or counts down to one is drawn by the
 * clock (`useClock`), so that `hasPassed` holds for what is in sight, and reads its times anew for
 * each visit (`useVisit`).
 */

const SECOND = 1000;
const MINUTE = 60 * SECOND;

const watchers = new Set<() => void>();
const tell = () => watchers.forEach((watcher) => watcher());
let stop: (() => void) | undefined;

/** All share one timer. */
function watch(watcher: () => void) {
  watchers.add(watcher);
  stop ??= every(SECOND, tell);
  return () => {
    watchers.delete(watcher);
    if (watchers.size > 0) return;
    stop?.();
    stop = undefined;
  };
}

const thisMinute = () => Math.floor(now().getTime() / MINUTE);

/** Draws the component again as each minute begins. */
export function useClock(): void {
  useSyncExternalStore(watch, thisMinute, thisMinute);
}

/**
 * The number of the customer's visit to the screen, from 1 on; 0 while another one is in front.
 * Coming back with the app is a visit too, so an effect that loads for each always shows what is free
 * now.
 */
export function useVisit(): number {
  const isHere = useIsFocused();
  const [{ wasHere, count }, setVisit] = useState({ wasHere: false, count: 0 });
  if (isHere !== wasHere) setVisit({ wasHere: isHere, count: count + Number(isHere) });
  useEffect(
    () =>
      addForegroundListener(() =>
        setVisit((before) => ({ ...before, count: before.count + Number(before.wasHere) })),
      ),
    [],
  );
  return isHere ? count : 0;
}
