import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';

import { getCurrentTimeJP } from '@/data/util/businessTime';
import { useClock } from '@/data/util/useClock';
import { useNewest } from '@/data/util/useNewest';
import type { FirstReservationTime } from '@/types/booking';

import { isOver, resultOf, type Answer } from './earliest.rules';

/** Only an entry can say that the shop takes no bookings. */
const nothingFree: FirstReservationTime = { is_online: true };

/**
 * The earliest time today. `change` counts the changes of the conditions for which `ask` asks; a time
 * that has come gives way to the next one by itself.
 */
export function useEarliestTime(
  change: number,
  ask: () => Promise<FirstReservationTime[] | undefined>,
  known?: Answer,
) {
  const [found, setAnswer] = useState<Answer>();
  const answer = found ?? known;
  const [hasFailed, setFailed] = useState(false);
  const begin = useNewest();
  useClock();

  const findTime = (): Promise<void> => {
    const isNewest = begin();
    const { date } = getCurrentTimeJP();
    return ask()
      .catch(() => undefined)
      .then((times) => {
        if (!isNewest()) return;
        setFailed(!times);
        if (times) setAnswer({ change, date, first: times[0] ?? nothingFree });
      });
  };

  /** Other conditions wait until the customer asks for them. */
  const renew = () => {
    if (answer?.change === change) void findTime();
  };
  const next = useEffectEvent(renew);
  const isHere = useIsFocused();
  // Each minute, since the server's clock may be behind and name the same time once more.
  const overSince = answer && isOver(answer) ? getCurrentTimeJP().timeFomat : '';
  useEffect(() => {
    if (overSince && isHere) next();
  }, [isHere, overSince]);

  return { first: answer?.first, result: resultOf(answer, change, hasFailed), findTime, renew };
}
