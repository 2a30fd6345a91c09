/** What the server tells the app to show, until the page of switches or a test says otherwise. */
export const startFlags = {
  chat_call_time: 30000,
  /** Whether a menu is chosen before a booking, and on which screens: "2" the newer ones. */
  flag_show_menu_shop: true,
  menu_ui_version: '2',
  order_ui_version: '1',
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
  flag_display_therapist: 1,
  flag_display_therapist_ranking: true,
  flag_float_therapist_ranking: true,
  flag_display_all_therapist_favorite: true,
  flag_show_number_tp_favorite: true,
} as const;

/** These have answers of their own or only steer the stand-in. */
export const otherFlags = {
  /** 1: the newer generation of screens. */
  status: 1,
  /** The offer to lengthen a treatment that was just booked. */
  is_show_popup_extend: 1,
  popups: false,
  marathon: false,
  /** Successful answers lack empty lists and records, and nulls. */
  leavesOutEmpty: !!process.env.EMPTY,
} as const;
