import { useEffect, useState } from 'react';

import { checkAllowPayment, paymentSetting } from '@/data/api/payments';
import { tellFailure } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { isTrue } from '@/data/util/compare';
import { getUniqueIdDevice } from '@/data/util/deviceId';
import { bodyOf, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { unlessLeft } from '@/navigation/unlessLeft';
import { t } from '@/resources/translator';

import { giftCard } from '../purchase/kinds';
import { limitsOf, stepped, within } from './money.rules';

/** Why a customer may not pay: nobody knows them. */
const UNKNOWN_CUSTOMER = [1, 3];

/** The amount of a gift card, up to its payment. */
export function useMoney() {
  const [limits, setLimits] = useState(limitsOf());
  // The limits may come after the first steps.
  const [chosen, setChosen] = useState<number>();
  const amount = within(limits, chosen);
  const [message, setMessage] = useState('');
  const { isSending, send } = useSendingLock();

  useEffect(() => {
    void bodyOf(paymentSetting()).then((body) => {
      if (body?.data) setLimits(limitsOf(body.data));
    });
  }, []);

  const submit = async () => {
    try {
      const device = await getUniqueIdDevice();
      const answer = await unlessLeft(checkAllowPayment(device, amount, giftCard.allowedType));
      if (!responseSuccess(answer)) return;
      const { data, reason } = answer.data;
      const { valueRedirect } = giftCard;
      if (!isTrue(data?.is_allow)) {
        const isUnknown = UNKNOWN_CUSTOMER.includes(Number(reason));
        setMessage(
          t(
            isUnknown
              ? 'BuyGiftCardChargePoint.messageWarningCheckCustomer'
              : 'BuyGiftCardChargePoint.messageWarningTimePayment',
          ),
        );
      } else if (Number(reason) === 0) {
        NavigationHelper.navigate('BuyGiftCardScreen', { valueMoney: amount, valueRedirect });
      }
    } catch (failure) {
      tellFailure(failure);
    }
  };

  return {
    amount,
    message,
    closeMessage: () => setMessage(''),
    canStep: (by: number) => stepped(amount, by, limits) !== amount,
    step: (by: number) => setChosen((before) => stepped(within(limits, before), by, limits)),
    isSending,
    submit: () => send(submit),
  };
}
