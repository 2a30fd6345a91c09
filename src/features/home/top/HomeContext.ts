import { createContext, useContext } from 'react';
import type { Animated } from 'react-native';

import type { HomeTab } from '@/navigation/routeNames';

/** What the home screen shares with its tabs. */
interface HomeShared {
  /** Vertical offset of the list in front; the header follows it. */
  scrollY: Animated.Value;
  /** For the list that is pulled down: goes back to the usual length. */
  onRefresh: () => Promise<void>;
  /** After a failure, for the search as it stands. */
  onRetry: () => void;
  getCurrentLocation: (silent?: boolean) => Promise<void>;
  getConnectInternet: () => () => void;
  onChangeTab: (index: number, routeName: HomeTab) => void;
  /** Without a position now, the phone can't tell where it is, or may not. */
  hasLooked: boolean;
}

export const HomeContext = createContext<HomeShared | undefined>(undefined);

export function useHomeShared(): HomeShared {
  const shared = useContext(HomeContext);
  if (!shared) throw new Error('Only the tabs of the home screen have its shared values.');
  return shared;
}
