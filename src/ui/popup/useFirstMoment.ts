import { useEffect, useState } from 'react';

/** The second tap of an impatient finger, which is meant for what lay there before. */
const SECOND_TAP = 300;

/** True while a popup is so new that nobody can have read it. */
export function useFirstMoment(): boolean {
  const [isNew, setNew] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setNew(false), SECOND_TAP);
    return () => clearTimeout(timer);
  }, []);
  return isNew;
}
