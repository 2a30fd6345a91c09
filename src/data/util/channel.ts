import { useEffect, useEffectEvent } from 'react';

/** Keeps what each screen has read in step with a change that was made on another one. */
export function createChannel<Change>() {
  type Listener = (change: Change) => void;
  const listeners = new Set<Listener>();
  return {
    announce: (change: Change): void => listeners.forEach((listener) => listener(change)),
    useChanges(apply: Listener): void {
      const tell = useEffectEvent(apply);
      useEffect(() => {
        const listener: Listener = (change) => tell(change);
        listeners.add(listener);
        return () => void listeners.delete(listener);
      }, []);
    },
  };
}
