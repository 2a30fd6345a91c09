import { screenKeys, type ScreenKey } from '@/navigation/routeNames';
import { PlaceholderScreen } from './screens/PlaceholderScreen';
import { lazyScreen, type Screen } from './screens/lazyScreen';

/** The screens by their keys. A key without an entry shows the placeholder. */
const screens: Partial<Record<ScreenKey, () => Promise<Screen>>> = {};

export const ScreenRegistry = Object.fromEntries(
  screenKeys.map((key) => {
    const load = screens[key];
    return [key, load ? lazyScreen(load) : PlaceholderScreen];
  }),
) as Record<ScreenKey, Screen>;
