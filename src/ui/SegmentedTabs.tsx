import { View, type StyleProp, type ViewStyle } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';

import { accentText, page } from './look';
import { Text } from './Text';
import { Touchable } from './Touchable';

interface Props<K extends string | number> {
  items: readonly { key: K; label: string; badge?: number }[];
  active: K;
  onChange: (key: K) => void;
  style?: StyleProp<ViewStyle>;
}

/** Two to four views of one screen, side by side. */
export function SegmentedTabs<K extends string | number>({
  items,
  active,
  onChange,
  style,
}: Props<K>) {
  const styles = useStyles(sheet);
  return (
    <View accessibilityRole="tablist" style={[styles.row, style]}>
      {items.map(({ key, label, badge }) => {
        const selected = key === active;
        return (
          <Touchable
            key={key}
            accessibilityRole="tab"
            accessibilityState={{ selected }}
            onPress={() => onChange(key)}
            style={[styles.tab, selected && styles.active]}
          >
            <Text numberOfLines={1} style={[styles.label, selected && styles.activeLabel]}>
              {label}
            </Text>
            {!!badge && (
              <View style={styles.badge}>
                <Text style={styles.count}>{badge > 99 ? '99+' : badge}</Text>
              </View>
            )}
          </Touchable>
        );
      })}
    </View>
  );
}

const sheet = createDynamicStyle({
  row: {
    flexDirection: 'row',
    borderBottomWidth: 1,
    borderBottomColor: createDynamicValue(Colors.lightGray, Colors.bgGreyWhiteDarkMode),
    backgroundColor: page,
  },
  tab: {
    flex: 1,
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    marginBottom: -1,
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  active: { borderBottomColor: Colors.persimmon },
  label: {
    flexShrink: 1,
    fontSize: textSize(13),
    color: createDynamicValue(Colors.gray44, Colors.nobelGrey),
  },
  activeLabel: { fontWeight: 'bold', color: accentText },
  badge: {
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    marginLeft: 6,
    paddingHorizontal: 5,
    borderRadius: 9,
    backgroundColor: Colors.persimmon,
  },
  count: {
    fontSize: textSize(12),
    lineHeight: textSize(14),
    fontWeight: 'bold',
    color: Colors.white,
  },
});
