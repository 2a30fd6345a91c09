import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { webPolicy, webTerms } from '@/data/util/webPages';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { Colors } from '@/resources/colors';
import { textSize } from '@/resources/metrics';
import { createDynamicStyle, createDynamicValue } from '@/resources/styles';
import { t } from '@/resources/translator';
import { page } from '@/ui/look';
import { Icon, NavBar, Text, Touchable } from '@/ui/UiKit';

const pages = [
  { label: 'ListPolicy.title2', address: webPolicy },
  { label: 'ListPolicy.title3', address: webTerms },
] as const;

/** The policies that stand under the registration forms. */
export function ListPolicy() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar />
      <View style={styles.panel}>
        <Text accessibilityRole="header" style={styles.header}>
          {t('ListPolicy.title1')}
        </Text>
        {pages.map(({ label, address }) => (
          <Touchable
            key={label}
            onPress={() => NavigationHelper.navigate('WebViewScreen', { uri: address() })}
            style={styles.row}
          >
            <Text style={styles.label}>{t(label)}</Text>
            <Icon name="angle-right" size={16} color={Colors.grey} />
          </Touchable>
        ))}
      </View>
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  panel: { backgroundColor: createDynamicValue(Colors.whiteSmoke, Colors.lightBlue) },
  header: {
    paddingHorizontal: 16,
    paddingVertical: 14,
    fontSize: textSize(15),
    fontWeight: 'bold',
  },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    borderTopWidth: 0.5,
    borderTopColor: createDynamicValue(Colors.lightGray, Colors.davyGreyColor),
  },
  label: { flex: 1 },
});
