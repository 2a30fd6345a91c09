export type BackKeyListener = () => boolean;
export type BackKeyRank = 'screen' | 'popup';

/** The listeners of one back key, in the order in which they are asked. */
export function createBackKeyRanks() {
  const listeners: Record<BackKeyRank, { listener: BackKeyListener }[]> = { screen: [], popup: [] };

  return {
    add(listener: BackKeyListener, rank: BackKeyRank) {
      const entry = { listener };
      listeners[rank].push(entry);
      return () => {
        listeners[rank] = listeners[rank].filter((other) => other !== entry);
      };
    },
    /** Asks down to the given rank, the newest listener of each rank first. */
    press: (lowest: BackKeyRank = 'screen') =>
      [...(lowest === 'screen' ? listeners.screen : []), ...listeners.popup]
        .reverse()
        .some(({ listener }) => listener()),
  };
}
