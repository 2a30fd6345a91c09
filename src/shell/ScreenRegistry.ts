import { store } from '@/data/store/store';
import { screenKeys, type ScreenKey } from '@/navigation/routeNames';
import { Constant } from '@/resources/constants';
import { offerLazyParts } from '@/ui/lazyPart';
import { lazyScreen, type Screen } from '@/ui/lazyScreen';

const loadScreens = () => import('./screens');
offerLazyParts(loadScreens);

// Once the home has its data, the rest is fetched before a press asks for it.
const unsubscribe = store.subscribe(() => {
  if (store.getState().stack.dataHome.loading !== Constant.LoadingType.Done) return;
  unsubscribe();
  loadScreens().catch(() => undefined);
});

const load = async (key: ScreenKey): Promise<Screen> => {
  if (key === 'TopScreen') return (await import('@/features/home/TopScreen')).TopScreen;
  const screens: Record<Exclude<ScreenKey, 'TopScreen'>, Screen> = await loadScreens();
  return screens[key];
};

export const ScreenRegistry = Object.fromEntries(
  screenKeys.map((key) => [key, lazyScreen(() => load(key))]),
) as Record<ScreenKey, Screen>;
