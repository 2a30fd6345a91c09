import { NavigationHelper } from '@/navigation/NavigationHelper';

/** To the details that are still open below, over everything that they have opened. */
export const backToDetails = () =>
  NavigationHelper.open(['BottomTabs', 'TopScreen', 'DetailProfileScreen'], {}, { pop: true });
