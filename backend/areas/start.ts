import type { FastifyInstance } from 'fastify';

import type { World } from '../world';

/** What the app asks before it shows anything: maintenance, flags, required version. */
export const register = (app: FastifyInstance, world: World): void => {
  app.get('/maintenance.json', () => ({
    app_status: world.level,
    maintaint_date: '1月20日(水)',
    maintaint_time: '01:00～05:00',
    maintaint_text1: 'ただいまシステムメンテナンス中です。',
    maintaint_text2: 'ご不便をおかけしますが、終了までしばらくお待ちください。',
    is_reservation_tab: true,
    is_membership_cert_tab: true,
    is_check_in_tab: true,
    is_coupon_tab: true,
  }));

  app.get('/booking-config.json', () => ({ is_show_popup_extend: 0 }));

  app.get('/api/v2/setting_data/check_flag_high_load_with_flag.json', () => ({
    status: 200,
    data: {
      chat_call_time: 30000,
      menu_ui_version: '2',
      flag_show_menu_shop: false,
      order_ui_version: '1',
      holidays: holidays(world.startDate),
      last_treatment_minutes: 60,
      is_allow_payment_paypay: true,
      flag_show_calendar: true,
      flag_show_shop_suggestion: true,
      setting_limit_distance_shop_suggestion: 10,
      flag_set_latest_reservation_time: 0,
      show_senior_call_btn: 0,
      flag_show_coach_mask: false,
      flag_show_image_login: false,
      is_display_banner_calendar: false,
      type_customer_content_variations: 0,
      is_show_image_block_near_shop: true,
      is_show_image_block_past_shop: true,
      is_show_image_block_suggest_shop: true,
      flag_display_therapist_ranking: false,
      flag_float_therapist_ranking: false,
      flag_display_all_therapist_favorite: true,
      flag_show_number_tp_favorite: 5,
      ...world.flags,
    },
  }));

  app.get('/api/v2/check_flag_customer_content_variations', () => ({
    status: 200,
    data: { status: Number(world.flags.status ?? 1) },
  }));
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
