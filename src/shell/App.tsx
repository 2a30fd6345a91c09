import { useEffect } from 'react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { useRestored } from '@/data/store/hooks';
import { store } from '@/data/store/store';
// Shows the alert of an ended session.
import '@/data/session/session';
import { forgetLaunchLink } from '@/features/home/top/useIncomingLinks';
import { LoadingModalGlobal } from '@/ui/LoadingModalGlobal';
import { ScreenGuard } from '@/ui/ScreenGuard';

import { KeyboardRoot } from './KeyboardRoot';
import { KitPage } from './KitPage';
import { RootStack } from './RootStack';
// Takes tapped push messages to their places.
import './pushRouting';

/** A push message can start the process in the background, where there is nothing to draw. */
export function HeadlessCheck({ isHeadless }: { isHeadless?: boolean }) {
  if (isHeadless) return null;
  return KitPage ? <KitPage /> : <App />;
}

export function App() {
  useEffect(() => forgetLaunchLink, []);
  return (
    <KeyboardRoot>
      <Provider store={store}>
        <Restored />
      </Provider>
    </KeyboardRoot>
  );
}

function Restored() {
  if (!useRestored()) return null;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <LoadingModalGlobal>
        <ScreenGuard canGoBack={() => false}>
          <RootStack />
        </ScreenGuard>
      </LoadingModalGlobal>
    </SafeAreaProvider>
  );
}
