import dayjs from 'dayjs';
import { useEffect, useEffectEvent, useState } from 'react';

import { getDataShopByTp } from '@/data/api/therapists';
import { useRead } from '@/data/requests/useRead';
import { useShopFacts } from '@/data/shops/useShopFacts';
import { useAppSelector } from '@/data/store/hooks';
import { getCurrentTimeJP } from '@/data/util/businessTime';
import { sameId } from '@/data/util/compare';
import { getCustomerID, getMemberCardNo } from '@/data/util/customer';
import { showAlert } from '@/data/util/popups';
import { listOf } from '@/data/util/response';
import { NavigationHelper } from '@/navigation/NavigationHelper';
import { t } from '@/resources/translator';
import type { ShopId } from '@/types/base';
import type { NamedShop } from '@/types/bookingRequest';

import type { WeekCalendarParams } from './params';

const DAYS_AHEAD = 42;

function tellNoShops(): void {
  const back = () => NavigationHelper.goBack();
  showAlert({
    message: t('WeekCalendar.noShops'),
    callback: back,
    dismissFromBackground: false,
    showErrorIcon: true,
  });
}

/** The shop of the calendar: the one it was opened for, or one of those where a therapist works. */
export function useCalendarShops(params: Partial<WeekCalendarParams>) {
  const { dataDetail, flagShowListShop = false, shop_no, paramReservation } = params;
  const customer = useAppSelector(({ auth }) => getCustomerID(auth));
  const cardNo = useAppSelector(({ auth }) => getMemberCardNo(auth));

  // The shop's page may have been left before it knew the id.
  const origin = useShopFacts({ id: paramReservation?.shop_id, shop_no }, []);
  const { id: shopId } = origin.shop;
  const therapist = dataDetail?.therapist_id;
  const [chosenId, choose] = useState<ShopId>();
  const key = flagShowListShop && shopId && therapist ? `${shopId} ${therapist}` : undefined;
  const { data, status, reload } = useRead(key, () => {
    const { date } = getCurrentTimeJP();
    const end = dayjs(date).add(DAYS_AHEAD, 'day').format('YYYY-MM-DD');
    return listOf(getDataShopByTp(shopId, date, end, therapist!, customer, cardNo));
  });

  const onEmpty = useEffectEvent(tellNoShops);
  useEffect(() => {
    if (status === 'empty') onEmpty();
  }, [status]);

  // Of several shops the one from which the customer comes is in front.
  const chosen = data?.find(({ shop_id }) => sameId(shop_id, chosenId ?? shopId)) ?? data?.[0];
  const { shop_id: id, ...found } = chosen ?? {};
  const ofTherapist: NamedShop | undefined = id && { id, no: found.shop_no, record: found };
  const given: NamedShop | undefined = shopId && { id: shopId, no: shop_no, record: dataDetail };
  return {
    /** Nothing until it is known. */
    shop: flagShowListShop ? ofTherapist : given,
    shops: data,
    chosen,
    choose,
    hasFailed: origin.status === 'error' || status === 'error',
    reload: origin.status === 'error' ? origin.reload : reload,
  };
}
