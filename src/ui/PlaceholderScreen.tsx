import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t, type TextKey } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';

import { page } from './look';
import { NavBar } from './NavBar';
import { Text } from './Text';

const titles: Record<string, TextKey | undefined> = {
  SearchScreen: 'TabBottom.search',
};

/** Stands in for a screen that isn't built yet. */
export function PlaceholderScreen({ route, navigation }: ScreenProps) {
  const styles = useStyles(sheet);
  const { type, routes } = navigation.getState();
  const isFirst = type === 'tab' || routes[0].key === route.key;
  const title = titles[route.name];
  return (
    <View style={styles.screen}>
      <NavBar title={title ? t(title) : '準備中'} hideBackButton={isFirst} />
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
