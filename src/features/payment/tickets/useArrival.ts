import { useRef } from 'react';

import { getAllListServiceTicket } from '@/data/api/payments';
import { listOf } from '@/data/util/response';
import type { Id } from '@/types/base';

async function readHeld(): Promise<string[] | undefined> {
  const held = await listOf(getAllListServiceTicket()).catch(() => undefined);
  return held?.map(({ reward_item_id }) => String(reward_item_id));
}

/**
 * Tells whether the ticket of a link has come all the same: when its answer is lost, the next one says
 * that the link is used up.
 */
export function useArrival(link: Id) {
  const sent = useRef<{ link: Id; held?: string[] }>(undefined);
  return {
    /** Before a password is sent. */
    prepare: async () => {
      if (sent.current?.link !== link) sent.current = { link, held: await readHeld() };
    },
    hasCome: async () => {
      const { held } = sent.current?.link === link ? sent.current : {};
      return !!held && !!(await readHeld())?.some((id) => !held.includes(id));
    },
    settle: () => {
      sent.current = undefined;
    },
  };
}
