import type { ReactNode } from 'react';
import { Image, ScrollView, View, type ImageSourcePropType } from 'react-native';

import { getState } from '@/data/store/access';
import { useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { card, font, ground, hairline, TARGET } from '@/ui/look';
import type { NavBarProps } from '@/ui/NavBar';
import { Icon, NavBar, Text, Touchable } from '@/ui/UiKit';

export interface MenuEntry {
  label: string;
  icon?: ImageSourcePropType;
  onPress: () => unknown;
  eventName?: string;
}

export const openPage = (uri: string) => NavigationHelper.navigate('WebViewScreen', { uri });

interface PageProps extends Pick<NavBarProps, 'leftItems'> {
  /** Of the screen to which the back link leads. */
  back?: string;
  backEvent?: string;
  title?: string;
  children: ReactNode;
}

/** A screen of menus under one heading. */
export function MenuPage({ back, backEvent, leftItems, title, children }: PageProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar
        titleLeftBack={back}
        leftItems={leftItems}
        eventName={backEvent}
        eventParam={{ customer_id: getCustomerID(getState().auth) }}
      />
      <ScrollView contentContainerStyle={styles.content}>
        {!!title && (
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        )}
        {children}
      </ScrollView>
    </View>
  );
}

/** Ways on, one below the other. */
export function Menu({ entries }: { entries: readonly MenuEntry[] }) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.menu}>
      {entries.map(({ label, icon, onPress, eventName }, index) => (
        <Touchable
          key={`${index} ${label}`}
          onPress={onPress}
          eventName={eventName}
          style={[styles.row, index > 0 && styles.line]}
        >
          {!!icon && <Image source={icon} style={styles.icon} />}
          <Text style={styles.label}>{label}</Text>
          <Icon name="angle-right" size={16} color={Colors.grey} />
        </Touchable>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { paddingTop: 20, paddingBottom: 40 },
  title: { marginHorizontal: 16, marginBottom: 14, fontSize: font.title, fontWeight: 'bold' },
  menu: { ...card, overflow: 'hidden' },
  row: {
    minHeight: Math.max(TARGET, 54),
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  line: { borderTopWidth: 1, borderTopColor: hairline },
  icon: { width: scale(24), height: scale(24), resizeMode: 'contain' },
  label: { flex: 1, fontSize: font.body },
});
