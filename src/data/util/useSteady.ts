import { useState } from 'react';

/** The same list for as long as nothing in it changes, for what is drawn anew with it. */
export function useSteady<T>(list: readonly T[]): readonly T[] {
  const [held, setHeld] = useState(list);
  if (JSON.stringify(held) === JSON.stringify(list)) return held;
  setHeld(list);
  return list;
}
