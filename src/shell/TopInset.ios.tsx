import type { PropsWithChildren } from 'react';

/** On iOS every screen's own bar makes room for the status bar. */
export const TopInset = ({ children }: PropsWithChildren) => <>{children}</>;
