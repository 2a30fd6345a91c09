import { Environment } from '@/resources/environment';
import type { Id, Payload } from '@/types/base';
import type { AppAction } from '@/types/booking';

import { post, request } from './request';

export const trackingClickTime = (body: AppAction) =>
  post<Payload<{ id?: Id }>>('/api/v2/reservations/reservation_app_action', body);

export interface Conversion {
  conversion_partner_id: string;
  rwg_token: string;
  merchant_changed: string;
}

/** Reports a booking that came from the map service; only the production backend's are real. */
export function trackingGoogleActions(body: Conversion) {
  const { API_HOST, PRODUCTION_API_HOST, CONVERSION_ENDPOINT, CONVERSION_DEBUG_ENDPOINT } =
    Environment;
  const isProduction = API_HOST === PRODUCTION_API_HOST;
  return request.call({
    baseURL: isProduction ? CONVERSION_ENDPOINT : CONVERSION_DEBUG_ENDPOINT,
    method: 'POST',
    data: body,
  });
}
