import { useState } from 'react';

import { checkFlagHighLoad } from '@/data/api/content';
import { isTrue } from '@/data/util/compare';
import { showNotice } from '@/data/util/popups';
import { payloadOf } from '@/data/util/response';
import { listMethodPayment } from '@/resources/constants/payments';
import { t } from '@/resources/translator';

import { choose, withCard } from '../handOver/methods.rules';
import { payOnce } from '../handOver/payOnce';
import { useStoredCard } from '../handOver/useStoredCard';
import { tellRefusal } from './endings';
import { payByApp, payByStoredCard, payOnCardPage, purchases } from './pay';
import { purchaseOf, type Purchase, type PurchaseParams } from './purchase';

const PAYPAY = listMethodPayment[0].id;
const CARD = 7;

async function isPayPayOpen(): Promise<boolean> {
  const flags = await payloadOf(checkFlagHighLoad());
  const isOpen = isTrue(flags?.is_allow_payment_paypay);
  if (flags && !isOpen) {
    const message = t('BuyGiftCardChargePoint.paypay_is_not_available');
    showNotice(null, message);
  }
  return isOpen;
}

/** The last step of every purchase: the choice of how to pay, and the payment. */
export function usePurchase(params: Partial<PurchaseParams>) {
  const [chosen, setChosen] = useState(PAYPAY);
  const { card, change, ...stored } = useStoredCard();

  const buy = async (pay: (purchase: Purchase) => Promise<void>) => {
    const purchase = purchaseOf(params);
    if ((await purchases.isWayFree(purchase.thing)) && (await purchase.isAllowed())) {
      await pay(purchase);
    }
  };

  return {
    ...stored,
    methods: choose(withCard(listMethodPayment, CARD, card), chosen),
    choose: setChosen,
    changeCard: () => change(() => setChosen(PAYPAY)),
    payOnCardPage: () => void payOnce(() => buy(payOnCardPage), tellRefusal),
    submit: () =>
      void payOnce(async () => {
        if (chosen === CARD && card) await buy((purchase) => payByStoredCard(purchase, card));
        else if (await isPayPayOpen()) await buy(payByApp);
      }, tellRefusal),
  };
}
