import type { PropsWithChildren } from 'react';
import { SafeAreaView } from 'react-native-safe-area-context';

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

const sheet = createDynamicStyle({
  fill: { flex: 1, backgroundColor: page },
});
