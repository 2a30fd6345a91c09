import type { RootState } from '@/types/state';

/**
 * The store as the request wrapper and the utilities see it. They can't import the store itself: its
 * tasks import them.
 */
export interface StoreAccess {
  getState(): RootState;
  dispatch<A extends { type: string }>(action: A): A;
}

let current: StoreAccess | undefined;

function store(): StoreAccess {
  if (!current) {
    throw new Error('The store was used before it was created.');
  }
  return current;
}

export function registerStore(created: StoreAccess) {
  current = created;
}

export function getState(): RootState {
  return store().getState();
}

export function dispatch<A extends { type: string }>(action: A): A {
  return store().dispatch(action);
}
