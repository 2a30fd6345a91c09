import type { NavigationProp, ParamListBase } from '@react-navigation/native';

/** What the navigators hand to every screen. Parameters may come from links, so each may be missing. */
export interface ScreenProps<Params extends object = Record<string, unknown>> {
  route: { key: string; name: string; params?: Partial<Params> };
  navigation: NavigationProp<ParamListBase>;
}
