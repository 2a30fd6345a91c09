import { useEffect } from 'react';

import { dispatch, getState } from '@/data/access';
import { checkCouponAuthen } from '@/data/api/coupons';
import { couponIdOf } from '@/data/booking/coupons';
import { getAllDataForHomeScreen, popUpQrLogin } from '@/data/store/actions/stack';
import { useAppSelector } from '@/data/store/hooks';
import { isTrue, sameId } from '@/data/util/compare';
import { getCustomerID } from '@/data/util/customer';
import { withOverlay } from '@/data/util/overlay';
import { dismissPopup, showFullModal } from '@/data/util/popups';
import { bodyOf } from '@/data/util/response';
import { useCodeScan } from '@/data/util/useCodeScan';
import { ModalQRCoupon } from '@/features/confirm/coupons/ModalQRCoupon';
import { LoadingType } from '@/resources/constants/app';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

import { addCoupon } from './addCoupon';
import { CouponAdded } from './CouponAdded';
import { ModalVerifyCoupon } from './ModalVerifyCoupon';

const forgetLinkCode = () => dispatch(popUpQrLogin({ qrCodeCoupon: undefined }));

interface Options {
  /** Whether a code that has come with a link is taken here. */
  takesLinkCode: boolean;
  /** A coupon has come: its code, still in the picture, would only be refused now. */
  onAdded: () => void;
  /** The coupons may be others now. */
  onChange: () => void;
}

/** Adds coupons to the account by their codes, scanned ones and those of links. */
export function useCouponAdding({ takesLinkCode, onAdded, onChange }: Options) {
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const linkCode = useAppSelector(({ stack }) => stack.dataQr.qrCodeCoupon);

  const tellAdded = (name?: string) =>
    showFullModal(
      <CouponAdded
        name={name}
        onPress={() => {
          dismissPopup();
          forgetLinkCode();
          dispatch(
            getAllDataForHomeScreen({
              params: getState().stack.paramsLoadHome,
              loading: LoadingType.Loading,
            }),
          );
        }}
      />,
    );

  const tellRefused = (reason: string) =>
    showFullModal(
      <ModalQRCoupon
        isNoticeError
        message={reason}
        onPress={() => {
          dismissPopup();
          forgetLinkCode();
        }}
      />,
    );

  const insertCoupon = async (owner: Id, code: string, password = ''): Promise<void> => {
    const isOwner = () => !!owner && sameId(owner, getCustomerID(getState().auth));
    if (!isOwner()) return;
    const outcome = await addCoupon(owner, code, password);
    if (!outcome || !isOwner()) return;
    if (outcome.isAdded) {
      onAdded();
      tellAdded(outcome.name);
    } else tellRefused(outcome.reason);
    onChange();
  };

  const handelQrCode = async (code: string): Promise<void> => {
    const answer = await bodyOf(checkCouponAuthen(code));
    if (!isTrue(answer?.data)) return insertCoupon(customer, code);
    if (!sameId(customer, getCustomerID(getState().auth))) return undefined;
    showFullModal(
      <ModalVerifyCoupon
        title={t('AddCoupon.title')}
        subTitle={t('AddCoupon.subTitle')}
        message={t('AddCoupon.password')}
        couponID={code}
        callback={(id, password) => insertCoupon(customer, id, password)}
      />,
      () => undefined,
    );
  };

  useEffect(() => {
    // A guest's code waits for the login.
    if (!takesLinkCode || !customer || !linkCode) return;
    forgetLinkCode();
    void withOverlay(() => handelQrCode(linkCode));
    // oxlint-disable-next-line react/exhaustive-deps -- once for each code
  }, [customer, linkCode, takesLinkCode]);

  return useCodeScan((text, run) => {
    const code = couponIdOf(text);
    if (code) run(() => insertCoupon(customer, code));
    return true;
  });
}
