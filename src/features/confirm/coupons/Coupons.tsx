import { useState } from 'react';

import {
  getRewardItem,
  noCoupons,
  noOffer,
  type CouponList,
  type CouponSelection,
} from '@/data/booking/coupons';
import type { Id, ShopId } from '@/types/base';
import type { CheckoutCoupon } from '@/types/coupon';
import { Modal } from '@/ui/Modal';

import { CouponPicker } from './CouponPicker';
import { isEmptyChoice, keyOf, referenceDate } from './picker.rules';
import { QrCoupon } from './QrCoupon';

const SCAN_QR = 'SCAN_QR';

interface Props {
  visible: boolean;
  listCoupon?: CouponList | null;
  /** What the caller has applied. */
  coupon?: CouponSelection | null;
  /** A scanned coupon comes with an origin and leaves the picker open. */
  onCoupons: (choice: CouponSelection, origin?: typeof SCAN_QR) => void;
  onClose: () => void;
  /** Loads the list again. */
  onRefresh: () => unknown;
  refreshing?: boolean;
  /** One of `OPTION_COUPON`; says for which day coupons are looked at. */
  from?: string;
  date_booking?: string;
  mstShopId: ShopId;
  productId: Id[];
}

/** Chooses the coupons of a booking or a payment. Nothing changes until they are applied. */
export function Coupons({ visible, onClose, ...rest }: Props) {
  const [isScanning, setScanning] = useState(false);
  return (
    <Modal
      visible={visible}
      animationType="slide"
      onRequestClose={() => (isScanning ? setScanning(false) : onClose())}
    >
      <Choice {...rest} onClose={onClose} isScanning={isScanning} setScanning={setScanning} />
    </Modal>
  );
}

interface ChoiceProps extends Omit<Props, 'visible'> {
  isScanning: boolean;
  setScanning: (isScanning: boolean) => void;
}

/** Lives as long as the picker is open, also while a code is scanned. */
function Choice({ coupon, onCoupons, isScanning, setScanning, ...props }: ChoiceProps) {
  const { listCoupon, from = '', date_booking, onClose, onRefresh, refreshing = false } = props;
  // A new choice of the caller's replaces what has been edited here.
  const applied = coupon ?? noCoupons;
  const [held, setHeld] = useState<{ from: string; choice: CouponSelection }>();
  const choice = held?.from === keyOf(applied) ? held.choice : applied;

  if (isScanning) {
    return (
      <QrCoupon
        mstShopId={props.mstShopId}
        productId={props.productId}
        onShowQR={() => {
          setScanning(false);
          // Also after a refusal: when an answer is lost, the repeated request is refused.
          void onRefresh();
        }}
        onCouponQr={(added: CheckoutCoupon[]) => {
          const usable = getRewardItem(added);
          // A code without a usable coupon leaves the one that was chosen.
          if (!isEmptyChoice(usable)) onCoupons(usable, SCAN_QR);
        }}
      />
    );
  }
  return (
    <CouponPicker
      list={listCoupon ?? noOffer}
      choice={choice}
      onChange={(next) => setHeld({ from: keyOf(applied), choice: next })}
      day={referenceDate(from, date_booking)}
      canApply={!isEmptyChoice(choice) || !isEmptyChoice(applied)}
      onApply={() => {
        onClose();
        onCoupons(choice);
      }}
      onScan={() => setScanning(true)}
      onClose={onClose}
      onRefresh={onRefresh}
      refreshing={refreshing}
    />
  );
}
