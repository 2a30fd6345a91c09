import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { Colors } from '@/resources/colors';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { accentText, font, hairline, page, TARGET } from '@/ui/look';
import { NavBar, Text } from '@/ui/UiKit';

import { ListReceiveServiceTickets } from './ListReceiveServiceTickets';

/** The service tickets that the customer holds. */
export function ReceiveServiceTicketScreen() {
  const styles = useStyles(sheet);
  return (
    <View style={styles.screen}>
      <NavBar title={t('HeldTickets.title')} />
      <View accessibilityRole="tablist" style={styles.strip}>
        <View accessible accessibilityRole="tab" aria-selected style={styles.tab}>
          <Text style={styles.label}>{t('HeldTickets.list')}</Text>
        </View>
      </View>
      <ListReceiveServiceTickets />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: page },
  strip: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: hairline },
  tab: {
    minWidth: 96,
    minHeight: TARGET,
    marginBottom: -1,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 3,
    borderBottomColor: Colors.persimmon,
  },
  label: { fontSize: font.body, fontWeight: 'bold', color: accentText },
});
