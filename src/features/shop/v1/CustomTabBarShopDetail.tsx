import { useState } from 'react';
import { Animated, View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font, hairline, page, TARGET } from '@/ui/look';
import { Text, Touchable } from '@/ui/UiKit';
import { useFollowingNumber } from '@/ui/useAnimatedNumber';

import type { Tab } from './sections.rules';

interface Props {
  tabIndex: Tab;
  isShowRanking: boolean;
  onPress: (tab: Tab) => void;
}

const SLIDE = 50;
const tabs = [0, 1, 2] as const;
const labels = ['ShopDetail.booking', 'ShopDetail.detail_shop', 'ShopDetail.ranking'] as const;

/** The sections of the page; a bar slides under the one in view. */
export function CustomTabBarShopDetail({ tabIndex, isShowRanking, onPress }: Props) {
  const styles = useStyles(sheet);
  const shown = isShowRanking ? tabs : tabs.slice(0, 2);
  const [measured, setMeasured] = useState<Partial<Record<Tab, { x: number; width: number }>>>({});
  const position = useFollowingNumber(tabIndex, SLIDE);
  const places = shown.map((tab) => measured[tab]);

  const along = (values: number[]) =>
    position.interpolate({ inputRange: [...shown], outputRange: values, extrapolate: 'clamp' });

  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {shown.map((tab) => (
        <Touchable
          key={tab}
          accessibilityRole="tab"
          accessibilityState={{ selected: tab === tabIndex }}
          onLayout={({ nativeEvent: { layout } }) =>
            setMeasured((before) => ({ ...before, [tab]: layout }))
          }
          onPress={() => onPress(tab)}
          style={styles.tab}
        >
          <Text style={[styles.label, tab === tabIndex && styles.active]}>{t(labels[tab])}</Text>
        </Touchable>
      ))}
      {places.every((place) => !!place) && (
        <Animated.View
          style={[
            styles.mark,
            { left: along(places.map((place) => place!.x)) },
            { width: along(places.map((place) => place!.width)) },
          ]}
        />
      )}
    </View>
  );
}

const sheet = createDynamicStyle({
  bar: {
    flexDirection: 'row',
    gap: 20,
    paddingHorizontal: 16,
    borderBottomWidth: 1,
    borderBottomColor: hairline,
    backgroundColor: page,
  },
  tab: { minWidth: TARGET, minHeight: TARGET, alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: font.body },
  active: { fontWeight: 'bold', color: accentText },
  mark: { position: 'absolute', bottom: 0, height: 3, backgroundColor: Colors.persimmon },
});
