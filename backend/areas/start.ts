import type { FastifyInstance } from 'fastify';

import { otherFlags, startFlags } from '../data/flags';
import { businessMoment, japaneseDate, toTime } from '../time';
import type { World } from '../world';

/** What the app asks before it shows anything: maintenance, flags, required version. */
export const register = (app: FastifyInstance, world: World): void => {
  app.get('/maintenance.json', () => {
    const { from, until } = world.maintenance;
    const [start, end] = [businessMoment(from), businessMoment(until)];
    return {
      app_status: world.level,
      maintaint_date: japaneseDate(start.date).replace(/^\d+\/0?(\d+)\/0?(\d+)/, '$1月$2日'),
      maintaint_time: `${toTime(start.minutes % 1440)}～${toTime(end.minutes % 1440)}`,
      maintaint_text1: 'ただいまシステムメンテナンス中です。',
      maintaint_text2: 'ご不便をおかけしますが、終了までしばらくお待ちください。',
      is_reservation_tab: true,
      is_membership_cert_tab: true,
      is_check_in_tab: true,
      is_coupon_tab: true,
    };
  });

  const flags = () => ({ ...otherFlags, ...startFlags, ...world.flags });

  app.get('/booking-config.json', () => ({ is_show_popup_extend: flags().is_show_popup_extend }));

  app.get('/api/v2/setting_data/check_flag_high_load_with_flag.json', (request) => {
    const { status, is_show_popup_extend, popups, marathon, leavesOutEmpty, ...data } = {
      last_treatment_minutes: world.visitsOf(world.who(request))[0]?.minutes ?? 60,
      ...flags(),
    };
    return { status: 200, data: { holidays: holidays(world.startDate), ...data } };
  });

  app.get('/api/v2/check_flag_customer_content_variations', (request) => {
    const { status } = { ...flags(), ...(world.who(request)?.hasOlderScreens && { status: 0 }) };
    return { status: 200, data: { status: Number(world.flags.status ?? status) } };
  });
  app.get('/api/v2/check_flag_write_log_app', () => ({
    status: 200,
    data: { app_coupon_logs_flag: false },
  }));
  app.get('/api/v2/check_flag_login_popup.json', () => ({
    status: 200,
    data: { top_flag_login: 0, is_always_show_popup: 0 },
  }));
  app.get('/api/v2/app_updates/check.json', () => ({ version: '1.0.0' }));
};

const DAYS = [
  '01-01',
  '02-11',
  '02-23',
  '04-29',
  '05-03',
  '05-04',
  '05-05',
  '08-11',
  '11-03',
  '11-23',
];

/** The holidays with a fixed date, of this year and the next. */
const holidays = (today: string): string[] => {
  const year = Number(today.slice(0, 4));
  return [year, year + 1].flatMap((one) => DAYS.map((day) => `${one}-${day}`));
};
