// The only module that reads the time. Tests stop it, `npm start -- --at 10:00` shifts it.

import { Environment } from '@/resources/environment';

interface Timer {
  due: number;
  ms: number;
  callback: () => void;
}

const JAPAN = 9 * 60;
/** The stand-in's shops keep Japanese hours, wherever the developer is. */
const toJapan = Environment.isOnStandIn ? (JAPAN + new Date().getTimezoneOffset()) * 60_000 : 0;

let fixed: number | null = null;
let offset = toJapan + (Number(process.env.EXPO_PUBLIC_CLOCK_SHIFT) || 0);
const timers = new Set<Timer>();

const millis = () => fixed ?? Date.now() + offset;

export const now = (): Date => new Date(millis());

function fireDue() {
  for (const timer of [...timers]) {
    // One call for a jump over several rounds, as after a phone has slept.
    if (timers.has(timer) && millis() >= timer.due) {
      timer.due = millis() + timer.ms;
      timer.callback();
    } else timer.due = Math.min(timer.due, millis() + timer.ms);
  }
}

/** Stops the clock at a moment (a text without zone is local time); null lets it run again. */
export function setNow(moment: string | Date | null): void {
  fixed = moment === null ? null : new Date(moment).getTime();
  fireDue();
}

export function shiftClock(ms: number): void {
  if (fixed === null) offset += ms;
  else fixed += ms;
  fireDue();
}

/** Takes over the time of the stand-in, unless the two differ by no more than the way from there. */
export function followClock(moment: number): void {
  const difference = moment + toJapan - millis();
  if (Math.abs(difference) > 2000) shiftClock(difference);
}

/** Calls back every `ms`, also when the clock is moved past the next round. Gives a stop function. */
export function every(ms: number, callback: () => void): () => void {
  const timer: Timer = { due: millis() + ms, ms, callback };
  timers.add(timer);
  const interval = setInterval(() => {
    timer.due = millis() + ms;
    callback();
  }, ms);
  return () => {
    timers.delete(timer);
    clearInterval(interval);
  };
}
