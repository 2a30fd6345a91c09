import { useState } from 'react';

/** From the first time on. */
export function useHasBeen(isThere: boolean): boolean {
  const [hasBeen, setHasBeen] = useState(isThere);
  if (isThere && !hasBeen) setHasBeen(true);
  return hasBeen;
}
