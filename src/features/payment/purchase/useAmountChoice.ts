import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { getState } from '@/data/access';
import {
  checkAllowPayment,
  checkBuyItem,
  paymentSetting,
  updatePaymentAmount,
} from '@/data/api/payments';
import { customerId } from '@/data/api/signedIn';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { isTrue, sameId } from '@/data/util/compare';
import { BrokenAnswer, bodyOf, payloadOf, responseSuccess } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { announce, announcedAmounts, correct, openPayments, type Payment } from '../ending/memory';
import type { PurchaseKind } from './kinds';
import { purchases } from './pay';
import { thingOf } from './purchase';
import { useModalMessage } from './useModalMessage';

const WITHDRAWN = 2;
const ALLOWED = 0;
/** Why a device may not pay: the customer isn't known. */
const UNKNOWN_CUSTOMER = [1, 3];

/** Takes back what was announced, however it was left, except while somebody may still pay for it. */
async function withdraw(givenUp: readonly Payment[] = []): Promise<void> {
  const open = await openPayments('purchase');
  const own = [...announcedAmounts].filter(([, customer]) => sameId(customer, customerId()));
  const ids = new Set([...own.map(([id]) => id), ...open.flatMap((one) => one.announced ?? [])]);
  const isOver = ({ key, isInWay }: Payment) =>
    isInWay === false || givenUp.some((one) => one.key === key);
  const takeBack = async (id: Id) => {
    const under = open.filter((one) => sameId(one.announced, id));
    if (!under.every(isOver)) return;
    await updatePaymentAmount({ id, status: WITHDRAWN });
    announcedAmounts.delete(id);
    await Promise.all(under.map((one) => correct(one, { announced: undefined })));
  };
  await Promise.all([...ids].map(takeBack));
}

/** One of the amounts on offer, up to the payment screen. */
export function useAmountChoice(kind: PurchaseKind, goToTabTop: boolean) {
  const [amount, setAmount] = useState('0');
  const [isRefused, setRefused] = useState(false);
  const { isSending, send } = useSendingLock();
  const message = useModalMessage();
  const [limits, setLimits] = useState({ min: 10_000, max: 30_000 });

  useEffect(() => {
    // The server hears from each new choice, also when nothing was announced.
    announce('');
    void bodyOf(paymentSetting()).then((answer) => {
      const { price_min, price_max } = answer?.data ?? {};
      setLimits((usual) => ({
        min: Number(price_min) || usual.min,
        max: Number(price_max) || usual.max,
      }));
    });
  }, []);

  // Back from the payment screen, the amount announced for it is taken back.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused) withdraw().catch(() => undefined);
  }, [isFocused]);

  /** Whether the way goes on; what is in the way is told. */
  const mayPay = async (device: string): Promise<boolean> => {
    const isOnSale = await checkBuyItem(kind.itemType, amount);
    if (!isOnSale) return false;
    if (!responseSuccess(isOnSale)) throw isOnSale;

    const answer = await checkAllowPayment(device, amount, kind.allowedType);
    if (!answer) return false;
    if (!responseSuccess(answer)) throw answer;
    const { data, reason } = answer.data;
    const isAllowed = isTrue(data?.is_allow);
    if (isAllowed && sameId(reason, ALLOWED)) return true;

    const isUnknown = !isAllowed && UNKNOWN_CUSTOMER.some((one) => sameId(reason, one));
    message.show(
      t(
        isUnknown
          ? 'BuyGiftCardChargePoint.messageWarningCheckCustomer'
          : 'BuyGiftCardChargePoint.messageWarningTimePayment',
      ),
    );
    setRefused(!isAllowed);
    return false;
  };

  const submit = async () => {
    const isHere = NavigationHelper.stay();
    const device_id = getState().auth.userInfo?.uniqueIdDevice ?? '';
    try {
      if (!(await purchases.isWayFree(thingOf(kind)))) return;
      // What is still announced counts against the customer, for whatever it was.
      await withdraw(await purchases.findGivenUp()).catch(() => undefined);
      if (!(await mayPay(device_id))) return;
      const body = { device_id, amount, charge_type: kind.chargeType };
      const pending = await payloadOf(updatePaymentAmount(body));
      if (!pending) return;
      if (!pending.id) throw new BrokenAnswer(pending);
      announce(pending.id);
      if (!isHere()) return;
      NavigationHelper.navigate('BuyGiftCardScreen', {
        valueRedirect: kind.valueRedirect,
        valueMoney: amount,
        valueIdPaymentAmount: pending.id,
        goToTabTop,
      });
    } catch (failure) {
      message.tellFailure(failure);
    }
  };

  return {
    amount,
    canSubmit: amount !== '0' && !isRefused,
    isOffered: (value: string) => Number(value) >= limits.min && Number(value) <= limits.max,
    isSending,
    message: message.props,
    choose: (value: string) => {
      setAmount(value);
      setRefused(false);
    },
    submit: () => send(submit),
  };
}
