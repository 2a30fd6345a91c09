import { NavigationContainer } from '@react-navigation/native';
import { Provider } from 'react-redux';

import { store } from '@/data/store/store';
import { navigationRef } from '@/navigation/navigationRef';
import { MainStack } from '@/shell/navigators';
import { Popup } from '@/ui/popup/Popup';

/** The app's real navigators and popups on the real store. */
export const App = () => (
  <Provider store={store}>
    <NavigationContainer ref={navigationRef}>
      <MainStack />
    </NavigationContainer>
    <Popup />
  </Provider>
);
