import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { useRestored } from '@/data/store/hooks';
import { store } from '@/data/store/store';
// Shows the alert of an ended session.
import '@/data/util/session';
import { LoadingModalGlobal } from '@/ui/LoadingModalGlobal';
import { RootStack } from './RootStack';
// Takes tapped push messages to their places.
import './pushRouting';

/** A push message can start the process in the background, where there is nothing to draw. */
export function HeadlessCheck({ isHeadless }: { isHeadless?: boolean }) {
  return isHeadless ? null : <App />;
}

export function App() {
  return (
    <GestureHandlerRootView style={styles.fill}>
      <Provider store={store}>
        <Restored />
      </Provider>
    </GestureHandlerRootView>
  );
}

function Restored() {
  if (!useRestored()) return null;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <RootStack />
      <LoadingModalGlobal />
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
