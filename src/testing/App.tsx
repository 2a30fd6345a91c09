import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { navigationRef } from '@/navigation/navigationRef';
import type { PlaceName } from '@/navigation/routeNames';
import { MainStack } from '@/shell/navigators';
import { Popup } from '@/ui/popup/Popup';

import { idle } from './hands';

/** The app's real navigators and popups on the real store. */
export const App = () => (
  <Provider store={store}>
    <NavigationContainer ref={navigationRef}>
      <MainStack />
    </NavigationContainer>
    <Popup />
  </Provider>
);

/** Opens a screen above the home, in the app that a test may have drawn before, and lets it load. */
export async function openScreen(name: PlaceName, params?: object) {
  if (!navigationRef.isReady()) await render(<App />);
  await act(async () => NavigationHelper.navigate(name, params));
  await idle();
}
