import type { ReactNode } from 'react';

interface Props {
  /** For one of several parts of a screen. */
  isShown?: boolean;
  children: ReactNode;
}

/** Only the screen in front can be reached, on phones by itself. */
export const InFront = ({ children }: Props) => children;

/** For a navigator's `screenLayout`. */
export const onlyInFront = ({ children }: { children: React.ReactElement }) => (
  <InFront>{children}</InFront>
);
