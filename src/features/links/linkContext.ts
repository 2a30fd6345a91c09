import { getState } from '@/data/access';
import { Fcm } from '@/data/session/fcm';
import { convertParamHtmlIntoJson } from '@/data/util/codecs';
import type { Id } from '@/types/base';

/** What a link says, and who is signed in. */
export interface LinkContext {
  customer_id?: Id;
  access_token?: string;
  /** The whole link of a web page; else a page of the web site to open. */
  url?: string;
  state?: string;
  utm_campaign?: string;
  utm_source?: string;
  utm_medium?: string;
  shop_id?: string;
  shop_no?: string;
  qr_code?: string;
  coupon_id?: string;
  id?: string;
  reservation_id?: string;
  app_member?: string;
  authenticated?: string;
  service_ticket_id?: string;
  type?: string;
  rwg_token?: string;
}

export type LinkAction = (context: LinkContext) => unknown;
export type LinkActions = Record<string, LinkAction | undefined>;

/** Fails for a broken escape. Who is signed in says the store alone, whatever a link claims. */
export function readContext(query: string, url?: string): LinkContext {
  const { customer_id, access_token } = getState().auth.userInfo ?? {};
  return { ...(url && { url }), ...convertParamHtmlIntoJson(query), customer_id, access_token };
}

/** `actions[name]` alone would also find what every object has, such as "constructor". */
export const actionFor = (actions: LinkActions, name = ''): LinkAction | undefined =>
  Object.hasOwn(actions, name) ? actions[name] : undefined;

/** A value of a query once more without escapes: its reader leaves those of reserved characters. */
export function decoded(value: string | undefined): string | undefined {
  try {
    return value && decodeURIComponent(value);
  } catch {
    return undefined;
  }
}

/** Tells the analytics of a followed link, and of the campaign that it belongs to. */
export function logCampaign(event: string, context: LinkContext, params: object = {}): void {
  const { customer_id, utm_campaign, utm_source, utm_medium } = context;
  Fcm.logEvent(event, { ...params, customer_id, utm_campaign, utm_source, utm_medium });
}
