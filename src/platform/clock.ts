// The only module that reads the time. Tests stop it, `npm start -- --at 10:00` shifts it.

interface Timer {
  due: number;
  ms: number;
  callback: () => void;
}

let fixed: number | null = null;
let offset = Number(process.env.EXPO_PUBLIC_CLOCK_SHIFT) || 0;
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
