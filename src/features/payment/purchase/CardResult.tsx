import { useState } from 'react';
import { View } from 'react-native';

import { openHome } from '@/data/destinations';
import { useStyles } from '@/data/store/hooks';
import { formatNumberToMoney } from '@/data/util/format';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { AnalyticsName } from '@/resources/analyticsName';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { SecondaryButton } from '@/ui/UiKit';

import { ModalBarCode } from '../history/ModalBarCode';
import { ReceiptButton } from '../history/ReceiptButton';
import { receiptTypeOf } from './result.rules';
import { ResultCard } from './ResultCard';
import type { usePurchaseResult } from './usePurchaseResult';

const { GiftCardScreen: events } = AnalyticsName;

interface Props extends Pick<ReturnType<typeof usePurchaseResult>, 'result' | 'load'> {
  isPoints: boolean;
}

/** A gift card, or charge points, which are a gift card that is charged already. */
export function CardResult({ result, load, isPoints }: Props) {
  const styles = useStyles(sheet);
  const [showsCode, setShowsCode] = useState(false);
  const { gift_card_number: number = '', amount, amount_of_bonus_point_given: bonus } = result;

  return (
    <>
      <ResultCard
        heading={t(
          isPoints
            ? 'BuyGiftCardChargePoint.buyPointSuccess'
            : 'BuyGiftCardChargePoint.buyGiftCardSuccess',
        )}
        facts={[
          {
            label: t(
              isPoints
                ? 'BuyGiftCardChargePoint.pointNumber'
                : 'BuyGiftCardChargePoint.gifCardNumber',
            ),
            value: number,
            onPress: isPoints ? undefined : () => setShowsCode(true),
          },
          {
            label: t('BuyGiftCardChargePoint.totalMoney'),
            value: `${formatNumberToMoney(amount)} 円`,
          },
          // Of a purchase that was looked up nobody tells them.
          ...(bonus == null
            ? []
            : [{ label: t('BuyGiftCardChargePoint.pointBonus'), value: `${bonus}pt` }]),
        ]}
      />
      <View style={styles.buttons}>
        <SecondaryButton
          label={t('BuyGiftCardChargePoint.btn_redirect')}
          eventName={events.afterGiftList}
          onPress={() =>
            NavigationHelper.navigate('HistoryRegisterPointScreen', {
              source: 'screenCompletePayment',
            })
          }
        />
        <SecondaryButton
          label={t('BuyGiftCardChargePoint.btn_redirectHome')}
          eventName={events.afterGiftToTop}
          onPress={openHome}
        />
        <ReceiptButton
          number={number}
          type={receiptTypeOf(result, isPoints)}
          load={load}
          label={t('ReservationsPayment.dowloadPDF')}
          eventName={events.afterGiftReceipt}
        />
      </View>
      <ModalBarCode
        setShowPopup={showsCode}
        numberGiftCard={number}
        closeModal={() => setShowsCode(false)}
      />
    </>
  );
}

const sheet = createDynamicStyle({ buttons: { gap: 12, marginHorizontal: 16 } });
