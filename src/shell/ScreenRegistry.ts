import { screenKeys, type ScreenKey } from '@/navigation/routeNames';
import { PlaceholderScreen } from '@/ui/PlaceholderScreen';
import { lazyScreen, type Screen } from '@/ui/lazyScreen';

/** The screens by their keys. A key without an entry shows the placeholder. */
const screens: Partial<Record<ScreenKey, () => Promise<Screen>>> = {
  WebViewScreen: () => import('@/features/links/WebViewScreen').then((m) => m.WebViewScreen),
  TopScreen: () => import('@/features/home/TopScreen').then((m) => m.TopScreen),
};

export const ScreenRegistry = Object.fromEntries(
  screenKeys.map((key) => {
    const load = screens[key];
    return [key, load ? lazyScreen(load) : PlaceholderScreen];
  }),
) as Record<ScreenKey, Screen>;
