import { getState } from '@/data/access';
import { generateString } from '@/data/util/codecs';
import { getUniqueIdDevice } from '@/data/util/deviceId';
import { now } from '@/platform/clock';
import { Environment } from '@/resources/environment';
import type { Flag, Id, Payload } from '@/types/base';
import type { BannerItem, LegalText, News, NewsEntry, ReadMark } from '@/types/content';
import type { CoachMark, FlagHighLoad, MaintenanceStatus, NewsNotice } from '@/types/state';

import { query, type QueryPair } from './query';
import { get, put, request } from './request';
import { customerId, hostFor } from './signedIn';

/** A changing letter keeps caches from answering. */
const fresh = (address: string) => `${address}?${generateString(1)}`;

export const checkMaintenanceStatus = () =>
  request.call<MaintenanceStatus>({ baseURL: fresh(Environment.CHECK_MAINTENANCE_API) });

export const checkBookingConfig = () =>
  request.call<{ is_show_popup_extend?: Flag }>({ baseURL: fresh(Environment.CHECK_BOOKING_API) });

export const checkFlagHighLoad = () =>
  get<Payload<FlagHighLoad & { flag_display_therapist?: Id }>>(
    '/api/v2/setting_data/check_flag_high_load_with_flag.json?type=app',
  );

export const getFutureFlags = () =>
  get<Payload<{ status?: number }>>('api/v2/check_flag_customer_content_variations');

export async function checkFlagLogApp(level?: Id) {
  const path = query('api/v2/check_flag_write_log_app', [
    ['customer_id', customerId()],
    ['device_id', await getUniqueIdDevice()],
    ['time', Math.floor(now().getTime() / 1000)],
  ]);
  return get<Payload<{ app_coupon_logs_flag?: Flag; crash_app_logs_flag?: Flag }>>(path, {
    baseURL: hostFor(level),
  });
}

export const checkFlagLogin = () =>
  get<Payload<{ top_flag_login?: Flag; is_always_show_popup?: Flag }>>(
    '/api/v2/check_flag_login_popup.json',
  );

export const fetchCheckUpdate = (platform: 'android' | 'ios') =>
  get<{ version?: string }>(`api/v2/app_updates/check.json?platform=${platform}`);

export function getReviewNewNotifi() {
  const { stack, auth } = getState();
  const { currentLatitude, currentLongitude } = stack.paramsLoadHome;
  const pairs: QueryPair[] = [
    ['customer_id', customerId()],
    ['date', now().getTime()],
  ];
  if (currentLatitude && currentLongitude && auth.notiByLocation) {
    pairs.push(['latitude', currentLatitude], ['longitude', currentLongitude]);
  }
  return get<NewsNotice[]>(query('/api/v2/push_notification_histories.json', pairs));
}

export const maskAsReadNotification = ({ id, type }: ReadMark) =>
  put('/api/v2/banners/update_read_status.json', {
    ReadStatus: { id, customer_id: customerId(), type },
  });

export const marskAllReadStatus = (readStatus: ReadMark[]) =>
  put('/api/v2/banners/update_all_read_status.json', {
    customer_id: customerId(),
    read_status: readStatus,
  });

/** The home's banners are records, those of the campaign list are wrapped. */
export const getBanner = <T = BannerItem>(
  type: Id = 0,
  limit = 0,
  offset = 0,
  latitude = 0,
  longitude = 0,
) =>
  get<T[]>(
    query('/api/v2/banners.json', [
      ['limit', limit],
      ['offset', offset],
      ['type', type],
      ['latitude', latitude],
      ['longitude', longitude],
    ]),
  );

/** A page of news; with an id that one item. */
export function getNews<T = NewsEntry[]>(newsType: Id = 0, limit = 0, offset = 0, id: Id = '') {
  const pairs: QueryPair[] = [
    ['limit', limit],
    ['offset', offset],
  ];
  if (Number(newsType) !== 0) pairs.push(['news_type', newsType]);
  if (id !== '') pairs.push(['id', id]);
  if (customerId()) pairs.push(['customer_id', customerId()]);
  return get<T>(query('/api/v2/news.json', pairs));
}

/** An empty list stands for news that is gone. */
export const getNewDetail = (id: Id = '') =>
  get<Payload<(News & NewsEntry) | []>>(
    query('api/v2/news/detail.json', [
      ['id', id],
      ['customer_id', customerId()],
    ]),
  );

export interface CoachQuery {
  customer_id?: Id;
  /** 1 for the light theme, 2 for the dark one. */
  type: 1 | 2;
  version: string;
  display_all?: boolean;
  /** Guides that were already seen. */
  coach_ids?: Id[];
}

export const getAllCoachs = (params: CoachQuery) =>
  get<Payload<CoachMark[]>>('/api/v2/coachs/get_all_coachs', { params });

/** An empty list when no guide is left. */
export const getCoachs = (params: CoachQuery) =>
  get<Payload<CoachMark | []>>('/api/v2/coachs.json', { params });

export const getInfoTerm = () => get<LegalText>('/api/v2/terms.json');

export const getInfoPolicy = () => get<LegalText>('api/v2/terms/policies.json');
