import { BackHandler } from 'react-native';

import { createBackKeyRanks, type BackKeyListener, type BackKeyRank } from './backKeyRanks';

const ranks = createBackKeyRanks();
let subscription: { remove(): void } | undefined;

/**
 * Asks `listener` when the phone's back key is pressed; true means that it has dealt with the press.
 * The listener added last is asked first, one of an open popup before those of all screens.
 */
export function addBackKeyListener(listener: BackKeyListener, rank: BackKeyRank = 'screen') {
  const remove = ranks.add(listener, rank);
  // The navigator listens too, and the phone first asks whoever came last: stay the last one.
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', () => ranks.press());
  return remove;
}
