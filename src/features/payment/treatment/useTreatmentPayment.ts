import { useRef, useState } from 'react';

import { getPointsPayments } from '@/data/api/payments';
import { useRead } from '@/data/requests/useRead';
import { useAppSelector } from '@/data/store/hooks';
import { getMemberCardNo } from '@/data/util/customer';
import { payloadOf } from '@/data/util/response';
import { isOnline } from '@/platform/network';
import { LIST_METHOD_PAYMENT_RESERVATIONS } from '@/resources/constants/payments';
import { t } from '@/resources/translator';
import { useFormState } from '@/ui/UiKit';

import { choose, withCard } from '../handOver/methods.rules';
import { payOnce } from '../handOver/payOnce';
import { useStoredCard } from '../handOver/useStoredCard';
import {
  balanceOf,
  grantedPoints,
  missingPoints,
  pointWarning,
  restOf,
  rewardsOf,
  usedPoints,
} from './amounts.rules';
import type { TreatmentPaymentParams } from './params';
import { payOrder } from './payOrder';
import { tell, tellRefusal } from './tellEnd';
import { useOrderCoupons } from './useOrderCoupons';

const PAYPAY = LIST_METHOD_PAYMENT_RESERVATIONS[0].id;
const CARD = 2;

const nothingTyped = { charge: '', bonus: '' };
const pointsOf = ({ charge, bonus }: typeof nothingTyped) => ({
  charge: Number(charge),
  bonus: Number(bonus),
});

export function useTreatmentPayment(params: Partial<TreatmentPaymentParams>) {
  const { orderId = '', modifiedOrder = '' } = params;
  const price = Number(params.totalAmountPayment) || 0;
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));

  const points = useRead(cardNo, () => payloadOf(getPointsPayments(cardNo)));
  const balance = balanceOf(points.data ?? {});

  const stored = useStoredCard();
  const { card } = stored;
  const [methodId, setMethod] = useState(PAYPAY);
  const isByCard = methodId === CARD && !!card;
  const methods = withCard(LIST_METHOD_PAYMENT_RESERVATIONS, CARD, card && { cardNo: card.cardNo });

  const coupons = useOrderCoupons(params);

  // Points count once their field is left: a half-typed number is no amount.
  const [spent, setSpent] = useState(pointsOf(nothingTyped));
  const rest = restOf(price, spent, coupons.chosen);

  /** What stood there when the button was touched: in a browser that leaves the field of the points. */
  const seen = useRef<number>(undefined);

  const readPointsAgain = () => {
    void points.reload();
    form.resetForm();
    setSpent(pointsOf(nothingTyped));
  };

  const pay = (typed: typeof nothingTyped) => {
    const now = pointsOf(typed);
    setSpent(now);
    const amount = restOf(price, now, coupons.chosen);
    const { current: shown = rest } = seen;
    seen.current = undefined;
    // Another amount is seen before it is paid.
    if (amount !== shown) return undefined;
    if (pointWarning(now, price, balance)) return undefined;
    const missing = missingPoints(now, balance);
    if (missing) return tell({ isNoticeWarning: true, message: missing });
    if (amount < 0) {
      return tell({
        isNoticeWarning: true,
        textAlign: 'center',
        message: t('ReservationsPayment.thePaymentAmountHasBeenExceeded'),
        message2: t('ReservationsPayment.pleaseCheckTheSetAmountAgain'),
        titleButton: t('ReservationsPayment.back'),
      });
    }
    return payOnce(
      async () => {
        if (!(await isOnline())) {
          return tell({ isNoticeError: true, message: t('ReservationsPayment.noInternet') });
        }
        return payOrder({
          order: { order_id: orderId, modified: modifiedOrder },
          method: amount === 0 ? 'points' : isByCard ? 'card' : 'payPay',
          amount,
          points: usedPoints(now, balance),
          rewards: rewardsOf(coupons.chosen),
          card,
        });
      },
      (failure) => tellRefusal(failure, readPointsAgain),
    );
  };
  const form = useFormState({ initialValues: nothingTyped, onSubmit: pay });

  return {
    price,
    points,
    balance,
    form,
    spent,
    onLeaveField: () => setSpent(pointsOf(form.values)),
    warning: pointWarning(spent, price, balance),
    rest,
    coupons,
    granted: grantedPoints(Number(params.totalAquiredBonusPoint) || 0, coupons.chosen),
    stored,
    methods: choose(methods, isByCard ? CARD : PAYPAY),
    setMethod,
    onTouch: () => {
      seen.current = rest;
    },
    changeCard: () => stored.change(() => setMethod(PAYPAY)),
    submit: () => void form.handleSubmit(),
  };
}

export type TreatmentPayment = ReturnType<typeof useTreatmentPayment>;
