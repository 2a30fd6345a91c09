import { Component, type ReactNode } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';

import { LoadState } from './LoadState';
import { page } from './look';
import { NavBar } from './NavBar';

interface Props {
  canGoBack: () => boolean;
  children: ReactNode;
}

/** A screen that can't be loaded or drawn fails alone; the rest of the app goes on. */
export class ScreenGuard extends Component<Props, { failed: boolean }> {
  state = { failed: false };

  static getDerivedStateFromError = () => ({ failed: true });

  render() {
    if (!this.state.failed) return this.props.children;
    return (
      <Failed canGoBack={this.props.canGoBack()} onRetry={() => this.setState({ failed: false })} />
    );
  }
}

function Failed({ canGoBack, onRetry }: { canGoBack: boolean; onRetry: () => void }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      {canGoBack && <NavBar />}
      <LoadState status="error" onRetry={onRetry} />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
});
