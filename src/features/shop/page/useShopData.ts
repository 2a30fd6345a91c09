import dayjs from 'dayjs';
import { useRef, useState } from 'react';

import { getAvailableCoursesMinutes } from '@/data/api/menus';
import { getDefaultPrice } from '@/data/api/prices';
import { getReservationWaitingByShop } from '@/data/api/reservations';
import { getShopById, getShopLike, shopDetail } from '@/data/api/shops';
import { getReservableTimes } from '@/data/api/times';
import { therapistIdToString, therapistTypeStr } from '@/data/booking/nomination';
import { useLoading } from '@/data/requests/useLoading';
import { bodyOf, listOf } from '@/data/util/response';
import { useNewest } from '@/data/util/useNewest';
import { now } from '@/platform/clock';
import type { Id, ShopId, ShopNo } from '@/types/base';
import type {
  CancelWaitingRecord,
  DefaultPrice,
  ReservableTimeGroup,
  SearchCondition,
} from '@/types/booking';
import type { Shop } from '@/types/shop';

import { bodyCategoryOf } from './shopPage.rules';

interface ShopData {
  /** The id inside the backend; empty until it is found. */
  id: ShopId;
  /** Category of the shop's body courses. */
  bodyCategory: Id | null;
  shop: Shop;
  times: ReservableTimeGroup[];
  /** Whether the times and the price could be read; undefined while they never were. */
  hasTimes?: boolean;
  hasPrice?: boolean;
  price?: DefaultPrice;
  like?: Id;
  waiting?: CancelWaitingRecord | null;
  /** Whether the customer has one could not be read. */
  isWaitingUnread?: boolean;
}

const noData: ShopData = { id: '', bodyCategory: null, shop: {}, times: [] };

const calendarDate = () => dayjs(now()).format('YYYY-MM-DD');

type Status = 'loading' | 'ready' | 'failed';

/** Everything that a shop's page loads. */
export function useShopData(shopNo: ShopNo, currentCondition: () => SearchCondition) {
  const [data, setData] = useState(noData);
  const [status, setStatus] = useState<Status>('loading');
  const { isLoading, load: track } = useLoading();
  const beginLoad = useNewest();
  const beginTimes = useNewest();
  const beginLike = useNewest();
  const isLoadingShop = useRef(false);
  /** The condition of the times that are shown. */
  const timesFor = useRef('');

  const put = (part: Partial<ShopData>) => setData((before) => ({ ...before, ...part }));

  const readTimes = async (id: ShopId, start: string | undefined): Promise<void> => {
    const isNewest = beginTimes();
    const condition = currentCondition();
    const asked = JSON.stringify(condition);
    const times =
      id &&
      (await listOf(
        getReservableTimes({
          shopId: id,
          shopNo,
          date: condition.targetDate.targetDateEN,
          treatmentMinutes: condition.coursesMinutes.treatment_minutes,
          persons: condition.numberOfCustomers,
          nominationType: therapistTypeStr(condition.listTherapist),
          therapistId: therapistIdToString(condition.listTherapist),
          startTime: condition.availableTime,
          businessStartTime: start,
          maleIds: condition.listMaleTherapistIds,
          femaleIds: condition.listFemaleTherapistIds,
        }),
      ).catch(() => undefined));
    if (!isNewest()) return;
    // Times that were read for something else must not be booked.
    const isKept = !times && timesFor.current === asked;
    put({ hasTimes: !!times, ...(!isKept && { times: times || [] }) });
    timesFor.current = asked;
    if (currentCondition() !== condition) await readTimes(id, start);
  };

  const readPrice = async (id: ShopId, start = '', isNewest: () => boolean) => {
    const price = await bodyOf(getDefaultPrice(id, calendarDate(), start));
    if (!isNewest()) return;
    if (price) put({ hasPrice: true, price: price[0] });
    else setData((before) => ({ ...before, hasPrice: !!before.hasPrice }));
  };

  const readWaiting = async (id: ShopId | undefined, isNewest: () => boolean) => {
    const answer = id === undefined ? id : await bodyOf(getReservationWaitingByShop(id));
    if (!isNewest()) return;
    put({ isWaitingUnread: !answer, ...(answer && { waiting: answer.data ?? null }) });
  };

  /** Asks also again what the customer thinks of the shop. */
  const readLike = async () => {
    const isNewest = beginLike();
    const like = await bodyOf(getShopLike(shopNo));
    if (isNewest() && like) put({ like: like.shop_like });
  };

  /** Nothing when it could not be read. */
  const findId = async (isNewest: () => boolean) => {
    const found = await bodyOf(getShopById(shopNo));
    const id = found?.PosMstShop?.id;
    const courses = id ? await bodyOf(getAvailableCoursesMinutes(id, calendarDate())) : undefined;
    if (isNewest()) put({ id: id ?? '', bodyCategory: bodyCategoryOf(courses ?? {}) });
    return found && (id ?? '');
  };

  const findShop = async (isNewest: () => boolean) => {
    const shop = (await bodyOf(shopDetail(shopNo)))?.[0]?.Shop;
    if (isNewest()) {
      if (shop) put({ shop });
      setStatus(shop ? 'ready' : 'failed');
    }
    return shop;
  };

  /** What is asked with the shop's id and its hours. The page is covered until the free times are there. */
  const readRest = (id: ShopId | undefined, start: string | undefined, isNewest: () => boolean) => {
    void readPrice(id ?? '', start, isNewest);
    void readWaiting(id, isNewest);
    // Nobody is asked as a guest, who may have signed in meanwhile.
    if (data.like === undefined) void readLike();
    return readTimes(id ?? '', start);
  };

  const load = () =>
    track(async () => {
      const isNewest = beginLoad();
      isLoadingShop.current = true;
      const [id, shop] = await Promise.all([findId(isNewest), findShop(isNewest)]);
      if (!isNewest()) return;
      await readRest(id, shop?.business_start_time, isNewest);
      // From here on the customer can change the search: the times follow it, whatever is late.
      if (isNewest()) isLoadingShop.current = false;
    });

  /** What can change while the customer is on the page or on a screen above it. */
  const refresh = async () => {
    if (isLoadingShop.current) return;
    if (status === 'failed') return load();
    await track(async () => {
      const isNewest = beginLoad();
      // Without its id nothing of the shop can be read.
      const id = data.id || (await findId(isNewest));
      if (isNewest()) await readRest(id, data.shop.business_start_time, isNewest);
    });
  };

  /** The heart on it belongs to the customer, who may have signed in meanwhile. */
  const reloadShop = async () => {
    const shop = (await bodyOf(shopDetail(shopNo)))?.[0]?.Shop;
    if (shop) put({ shop });
  };

  const changeShop = (part: Partial<Shop>) =>
    setData((before) => ({ ...before, shop: { ...before.shop, ...part } }));

  return { data, status, isLoading, load, refresh, reloadLike: readLike, reloadShop, changeShop };
}
