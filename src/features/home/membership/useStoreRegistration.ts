import { useEffect, useEffectEvent } from 'react';

import { addMemberSat, checkMemberSAT } from '@/data/api/shops';
import { openLogin } from '@/data/destinations';
import { failureOf } from '@/data/requests/failure';
import { useSendingLock } from '@/data/requests/useSendingLock';
import { onPressShopDetail } from '@/data/shops/openShop';
import { showModalStoreRegistration, updateStoreRegistration } from '@/data/store/actions/stack';
import { useAppDispatch, useAppSelector } from '@/data/store/hooks';
import { getCustomerID } from '@/data/util/customer';
import { recordOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { showSystemAlert } from '@/platform/systemAlert';
import { KEY_LOGIN_ACTION } from '@/resources/constants/links';
import { t } from '@/resources/translator';
import type { ShopId, ShopNo } from '@/types/base';
import type { PartnerMembership } from '@/types/shop';
import { useWindows } from '@/ui/useWindows';

import { membershipOf, startDate, type Membership } from './membership.rules';

const tell = (text: string) => text && showSystemAlert('', text);

/** Asks a shop that is shown to its members only to let the customer in. */
export function useStoreRegistration() {
  const dispatch = useAppDispatch();
  const request = useAppSelector(({ stack }) => stack.storeRegistration);
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const { shown, showNext, close } = useWindows<Membership>();
  const begin = useNewest();
  const { send, isSending } = useSendingLock();

  const { show, shop_id, openLogin: asksLogin } = request;
  const visit = () => ({ shop_id: shop_id as ShopId, start_date: startDate() });

  useEffect(() => {
    if (!show || customer || !shop_id || !asksLogin) return;
    dispatch(showModalStoreRegistration({ show: true, open_login: false }));
    openLogin(KEY_LOGIN_ACTION.TOP_MY_PAGE);
  }, [asksLogin, customer, dispatch, shop_id, show]);

  const hide = () => dispatch(showModalStoreRegistration({ show: false, open_login: false }));
  /** A check leads to the form, a request to its end. */
  const goBy = (answer: PartnerMembership, onward: 'none' | 'sent') => {
    const membership = membershipOf(answer);
    if (membership === 'approved' || membership === 'asked') hide();
    else if (membership !== onward) {
      tell(answer.errors || t('TopScreen.an_error_has_occurred'));
      return;
    } else if (membership === 'sent') dispatch(updateStoreRegistration());
    showNext(membership);
  };

  const check = useEffectEvent((isNewest: () => boolean) => {
    recordOf(checkMemberSAT(visit())).then(
      (answer) => answer && isNewest() && goBy(answer, 'none'),
      (failure) => isNewest() && tell(failureOf(failure).text),
    );
  });
  // Each link brings a new record, also for the same shop.
  useEffect(() => {
    const isNewest = begin();
    if (request.show && request.shop_id && customer) check(isNewest);
  }, [begin, customer, request]);

  return {
    shown,
    isSending,
    close: () => {
      close();
      if (shown === 'none') hide();
    },
    submit: (customer_no: string, name: string) =>
      send(async () => {
        try {
          const answer = await recordOf(addMemberSat({ ...visit(), customer_no, name }));
          if (answer) goBy(answer, 'sent');
        } catch (failure) {
          tell(failureOf(failure).text);
        }
      }),
    /** The shop that has let the customer in already can be seen. */
    read: () => {
      close();
      if (shown === 'approved') {
        void onPressShopDetail({ shop_no: shop_id as ShopNo, customer_id: customer });
      }
      if (shown !== 'sent') dispatch(updateStoreRegistration());
    },
  };
}
