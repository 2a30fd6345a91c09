import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { getState } from '@/data/access';
import { useStyles } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { scale } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { card, fieldText, font, ground, hairline, TARGET } from '@/ui/look';
import {
  type IconName,
  Icon,
  type NavBarProps,
  NavBar,
  Text,
  type TouchableProps,
  Touchable,
} from '@/ui/UiKit';

export interface MenuEntry {
  label: string;
  icon?: IconName;
  onPress: () => unknown;
  eventName?: string;
  eventParam?: TouchableProps['eventParam'];
}

export const openPage = (uri: string) => NavigationHelper.navigate('WebViewScreen', { uri });

interface PageProps extends Pick<NavBarProps, 'leftItems' | 'eventParam'> {
  /** Name of the screen to which the back link leads. */
  back?: string;
  backEvent?: string;
  /** In the bar; `title` stands over the menus. */
  barTitle?: string;
  title?: string;
  children: ReactNode;
}

/** A screen of menus under one heading. */
export function MenuPage({
  back,
  backEvent,
  leftItems,
  eventParam = { customer_id: getCustomerID(getState().auth) },
  barTitle,
  title,
  children,
}: PageProps) {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar
        titleLeftBack={back}
        leftItems={leftItems}
        eventName={backEvent}
        eventParam={eventParam}
        title={barTitle}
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
      {entries.map(({ label, icon, ...press }, index) => (
        <Touchable
          key={`${index} ${label}`}
          {...press}
          style={[styles.row, index > 0 && styles.line]}
        >
          {!!icon && <Icon name={icon} size={scale(22)} color={styles.label.color} />}
          <Text style={styles.label}>{label}</Text>
          <Icon name="angle-right" size={16} color={Colors.grey} />
        </Touchable>
      ))}
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
  content: { gap: 14, paddingTop: 20, paddingBottom: 40 },
  title: { marginHorizontal: 16, fontSize: font.title, fontWeight: 'bold' },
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
  label: { flex: 1, fontSize: font.body, color: fieldText },
});
