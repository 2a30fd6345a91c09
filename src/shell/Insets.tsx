import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { page } from '@/ui/look';

/** Keeps the screens below the status bar. */
export function TopInset({ children }: PropsWithChildren) {
  const styles = useStyles(sheet);
  return (
    <SafeAreaView edges={['top']} style={styles.fill}>
      {children}
    </SafeAreaView>
  );
}

/** Keeps a screen without a tab bar above the phone's own buttons. */
export function BottomInset({ children }: PropsWithChildren) {
  const styles = useStyles(sheet);
  const { bottom } = useSafeAreaInsets();
  return <View style={[styles.fill, { paddingBottom: bottom }]}>{children}</View>;
}

const sheet = createDynamicStyle({
  fill: { flex: 1, backgroundColor: page },
});
