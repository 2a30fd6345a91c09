import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import type { ScreenProps } from '@/types/routes';

import { page } from './look';
import { NavBar } from './NavBar';
import { Text } from './Text';

/** Stands in for a screen that isn't built yet. */
export function PlaceholderScreen({ route, navigation }: ScreenProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title={route.name} hideBackButton={!navigation.canGoBack()} />
      <View style={styles.body}>
        <Text>この画面は準備中です。</Text>
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  body: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
