import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import type { ScreenProps } from '@/types/routes';
import { ground } from '@/ui/look';
import { NavBar } from '@/ui/UiKit';

import { useLatePayments } from '../ending/latePayments';
import { isUnsent, UNSENT } from './purchase.rules';
import { PurchaseList, type PurchaseListProps } from './PurchaseList';
import { TabPager } from './TabPager';
import { usePurchases } from './usePurchases';

interface Params {
  /** The menu, or the result of a purchase. */
  source: 2 | 'screenCompletePayment';
}

declare module '@/navigation/routeParams' {
  interface RouteParams {
    HistoryRegisterPointScreen: Params;
  }
}

const ListHistoryAllScreen = (props: PurchaseListProps) => <PurchaseList {...props} kind="all" />;

const ListHistorySendScreen = (props: PurchaseListProps) => (
  <PurchaseList {...props} kind="unsent" />
);

/** What was bought, and which of the gift cards are still to be given to somebody. */
export function HistoryRegisterPointScreen({ route }: ScreenProps<Params>) {
  const styles = useStyles(sheet);
  const all = usePurchases();
  const unsent = usePurchases(UNSENT);
  const onReload = () => {
    void all.reload();
    void unsent.reload();
  };
  useLatePayments(onReload);

  return (
    <View style={styles.screen}>
      <NavBar
        title={t('BuyGiftCardChargePoint.title_screen_history_register_point')}
        customBackAction={() => {
          if (route.params?.source !== 'screenCompletePayment') return NavigationHelper.goBack();
          const params = { backHistoryList: true };
          NavigationHelper.navigate('CompletePaymentScreen', params, { pop: true, merge: true });
        }}
      />
      <TabPager
        tabs={[
          {
            title: t('BuyGiftCardChargePoint.all'),
            content: <ListHistoryAllScreen purchases={all} onReload={onReload} />,
          },
          {
            title: t('BuyGiftCardChargePoint.send'),
            content: (
              <ListHistorySendScreen
                purchases={{ ...unsent, items: unsent.items.filter(isUnsent) }}
                onReload={onReload}
              />
            ),
          },
        ]}
      />
    </View>
  );
}

const sheet = createDynamicStyle({
  screen: { flex: 1, backgroundColor: ground },
});
