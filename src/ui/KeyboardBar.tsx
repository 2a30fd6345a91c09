import type { ReactNode } from 'react';

export interface KeyboardBarProps {
  /** Of the fields that have it, as their `inputAccessoryViewID`. */
  id: string;
  children?: ReactNode;
}

/** Only the iOS keyboard has no key of its own that closes it. */
export function KeyboardBar(_: KeyboardBarProps): ReactNode {
  return null;
}
