import { FullWindowOverlay } from 'react-native-screens';

import type { TopWindowProps } from './TopWindow';

// An iPhone shows one `Modal` at a time: beside an open sheet a second one would never appear.
export const TopLayer = FullWindowOverlay;

export const TopWindow = ({ children }: TopWindowProps) => <TopLayer>{children}</TopLayer>;
