import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { ground } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { SENT } from './purchase.rules';
import { PurchaseList } from './PurchaseList';
import { usePurchases } from './usePurchases';

/** The gift cards that somebody has; each can get a new number. */
export function ListHistoryResendScreen() {
  const styles = useStyles(sheet);
  const sent = usePurchases(SENT);
  return (
    <View style={styles.screen}>
      <NavBar title={t('BuyGiftCardChargePoint.title_screen_history_register_point')} />
      <PurchaseList purchases={sent} onReload={sent.reload} kind="sent" />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
});
