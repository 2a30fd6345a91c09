import { all, call, put, select, type SagaGenerator } from 'typed-redux-saga';

import { getReviewNewNotifi, marskAllReadStatus, maskAsReadNotification } from '@/data/api/content';
import { getCouponDetail } from '@/data/api/coupons';
import { asRead, markOf } from '@/data/util/badges';
import { createNewest } from '@/data/util/useNewest';
import { Constant } from '@/resources/constants';
import type { ReadMark } from '@/types/content';
import type { CouponNotice, NewsNotice, RootState } from '@/types/state';

import {
  updateNotificationDataAction,
  type getNotificationDataAction,
  type maskAllAsReadNotifyItemAction,
  type maskAsReadNotifyItemAction,
} from '../actions/stack';
import { asList, isTold, readList } from './read';

const { LoadingType } = Constant;
const stored = (state: RootState) => state.stack.notificationData;

interface Notices {
  coupons: CouponNotice[];
  notifications: NewsNotice[];
}

/** The home reads the notices too, beside a refresh: only the load that began last counts. */
const loads = createNewest();
/** In this run: lists that were asked for before don't know of it. */
const marked: ReadMark[] = [];

/** Without an action it is the home that reads them, unnoticed by whoever is reading. */
export function* sagaGetNotificationInfo(action?: ReturnType<typeof getNotificationDataAction>) {
  const isNewest = loads.begin();
  const markedBefore = marked.length;
  if (action) {
    const before = yield* select(stored);
    const loading = before.loading || LoadingType.Refreshing;
    yield* put(updateNotificationDataAction({ ...before, loading }));
  }
  const { coupons, notifications } = yield* all({
    coupons: readList(getCouponDetail),
    notifications: readList(getReviewNewNotifi),
  });
  if (!isNewest()) return;
  // What can't be read keeps its notices.
  const known = yield* select(stored);
  const tells = (list: 'coupons' | 'notifications') =>
    isTold(!action, known[list]?.length, known.hasFailed?.[list]);
  const notices = {
    coupons: asList(coupons ?? known.coupons),
    notifications: asList(notifications ?? known.notifications),
  };
  yield* put(
    updateNotificationDataAction({
      ...withMarks(notices, marked.slice(markedBefore)),
      hasFailed: {
        coupons: !coupons && tells('coupons'),
        notifications: !notifications && tells('notifications'),
      },
    }),
  );
}

const keyOf = ({ id, type }: ReadMark) => JSON.stringify([type, String(id)]);

/** The lists with some notices marked. */
function withMarks({ coupons, notifications }: Notices, marks: ReadMark[]): Notices {
  const keys = new Set(marks.map(keyOf));
  const marked = <One extends CouponNotice & NewsNotice>(notice: One) =>
    keys.has(keyOf(markOf(notice))) ? asRead(notice) : notice;
  return { coupons: coupons.map(marked), notifications: notifications.map(marked) };
}

/** Shown at once; the server hears of it afterwards. */
function* mark(marks: ReadMark[]): SagaGenerator<void> {
  marked.push(...marks);
  const { coupons, notifications, hasFailed } = yield* select(stored);
  const notices = { coupons: asList(coupons), notifications: asList(notifications) };
  yield* put(updateNotificationDataAction({ ...withMarks(notices, marks), hasFailed }));
}

export function* sagaMaskAsReadNotificationItem({
  payload,
}: ReturnType<typeof maskAsReadNotifyItemAction>) {
  yield* mark([payload]);
  yield* call(maskAsReadNotification, payload);
}

export function* sagaAllMaskAsReadNotificationItem({
  payload,
}: ReturnType<typeof maskAllAsReadNotifyItemAction>) {
  yield* mark(payload.data);
  yield* call(marskAllReadStatus, payload.data);
}
