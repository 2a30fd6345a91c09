import { screenKeys, type ScreenKey } from '@/navigation/routeNames';
import { PlaceholderScreen } from '@/ui/PlaceholderScreen';
import { lazyScreen, type Screen } from '@/ui/lazyScreen';

/** The screens by their keys. A key without an entry shows the placeholder. */
const screens: Partial<Record<ScreenKey, () => Promise<Screen>>> = {
  WebViewScreen: () => import('@/features/links/WebViewScreen').then((m) => m.WebViewScreen),
  LocationOffMapScreen: () =>
    import('@/features/search/position/LocationOffMapScreen').then((m) => m.LocationOffMapScreen),
  SearchShopsTabScreen: () =>
    import('@/features/search/tab/SearchShopsTabScreen').then((m) => m.SearchShopsTabScreen),
  TopScreen: () => import('@/features/home/TopScreen').then((m) => m.TopScreen),
  LoginScreen: () => import('@/features/auth/login/LoginScreen').then((m) => m.LoginScreen),
  AuthenCode: () => import('@/features/auth/authenCode/AuthenCode').then((m) => m.AuthenCode),
  ForgotPasswordScreen: () =>
    import('@/features/auth/passwordReissue/ForgotPasswordScreen').then(
      (m) => m.ForgotPasswordScreen,
    ),
  NewPassRegistration: () =>
    import('@/features/auth/passwordReissue/NewPassRegistration').then(
      (m) => m.NewPassRegistration,
    ),
  CompletePassRegistration: () =>
    import('@/features/auth/passwordReissue/CompletePassRegistration').then(
      (m) => m.CompletePassRegistration,
    ),
  CompleteRegister: () =>
    import('@/features/auth/completeRegister/CompleteRegister').then((m) => m.CompleteRegister),
};

export const ScreenRegistry = Object.fromEntries(
  screenKeys.map((key) => {
    const load = screens[key];
    return [key, load ? lazyScreen(load) : PlaceholderScreen];
  }),
) as Record<ScreenKey, Screen>;
