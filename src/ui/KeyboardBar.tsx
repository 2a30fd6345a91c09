import type { ReactNode } from 'react';

export interface KeyboardBarProps {
  /** The same as the fields' `inputAccessoryViewID`. */
  id: string;
  children?: ReactNode;
}

/** Only the iOS keyboard has no key of its own that closes it. */
export function KeyboardBar(_: KeyboardBarProps): ReactNode {
  return null;
}
