/**
 * Every path the app asks, with the empty answer of a read that has no area yet. Writes have no
 * empty answer: they are refused until someone builds them.
 */
type Empty = () => unknown;

const list: Empty = () => [];
const record: Empty = () => ({});
const dataList: Empty = () => ({ status: 200, data: [] });
const dataRecord: Empty = () => ({ status: 200, data: {} });

const reads: [Empty, string][] = [
  [
    list,
    `accounts/account_settings.json accounts/settings.json banners.json coupons.json
    coupons/coupon_notify.json mst_areas/areas popups/get_all_old_popup prefs.json
    push_notification_histories.json reservations/get_booking_history reservations/get_shop_near
    reservations/get_suggested_search reservations/total_price.json reviewsv3.json shops.json
    shops/get_shop_detail.json shops/get_shop_favorite_by_user surveys.json news.json
    points/history_include_private0`,
  ],
  [
    record,
    `accounts/account_get_info.json app_updates/check.json chats/get_shop_reservation
    chats/get_chat_bot_shop_status chats/chat_bot_questions_answers chats/check_status_free_text
    customers/auth.json customers/check_customer_deleted gift_cards/check_exprire_date
    orders/api_sco_get_order_history orders/get_order_history payments/check_allow_payment_amount
    payments/check_sevice_ticket_shared payments/get_expire_url popups/get_all_popup_marathon
    receipt_delete reservations/available/get_times reservations/available/therapists.json
    reservations/compute_total_prices.json reservations/get_area_by_shops
    reservations/get_available_shops reservations/get_newly_opened_shops
    reservations/get_past_shops reservations/get_premium_mattress
    reservations/get_premium_mattress_and_msg_foot reservations/get_recommended_shops
    reservations/get_reservable_therapists reservations/get_reservation_checkin
    reservations/get_reservation_shops reservations/get_therapists_available
    reservations/search_shop reservations/verify_menu_select_when_reservation
    reservations/verify_reservable_therapists reward_points.json shops/get_pos_shop.json
    shops/get_shop_customer_id shops/get_shop_like shops/get_shop_online shops/search_mst_shop.json
    terms.json terms/policies.json terms/terms_and_policies
    treatment_menu/tm_available_courses_minutes treatment_menu/tm_get_reservation_detail
    treatment_menu/tm_get_reservation_detail_v2`,
  ],
  [
    dataList,
    `coachs.json coachs/get_all_coachs gift_cards/get_list_service_ticket gift_cards/list
    news/detail.json payments/get_all_service_ticket payments/gmo_search_card
    points/get_new_charge_point reservations/get_future_reservation_list
    reservations/get_nearest_reservation reservations/get_popup_reservation_waiting
    reservations/get_suggest_past_shops shops/get_available_shops_use_coupon
    shops/get_favorite_shop shops/get_shops_by_location shops/get_shops_by_therapist_id.json
    therapist_rank_all_shops.json therapist_rank_by_pref.json therapist_rank_for_first_shop.json
    therapist_rank_for_near_shops.json therapist_rank_shop_detail.json
    therapists/get_all_therapist_favorites therapists/get_info_feature_therapist_step3
    therapists/get_therapist_calendar_entry therapists/get_therapist_favorites.json
    therapists/get_therapist_history therapists/get_therapist_suggest
    treatment_menu/get_all_times_of_shop treatment_menu/get_first_reservation_time_of_shop
    treatment_menu/get_product_name_of_shop_by_ids treatment_menu/get_reservable_times_of_shop
    treatment_menu/get_reservable_times_when_modify treatment_menu/get_trial_option_of_shop.json
    treatment_menu/tm_available_body_courses_minutes`,
  ],
  [
    dataRecord,
    `bingo/check_completion_popup bingo/detail bingo/get_setting
    check_flag_customer_content_variations check_flag_login_popup.json check_flag_write_log_app
    coupon/check_coupons.json coupon/validate_reward.json coupon/verify_coupons.json
    customers/check_customer_confirm get_setting_data gift_cards/detail orders/get_order_checkout
    payments/check_allow_charge_point payments/check_allow_payment payments/get_point_payment
    payments/payment_setting receipt_download
    reservations/available/display_button_add_coupon reservations/check_duplicate_reservations
    reservations/get_all_slot_time_in_day reservations/get_data_calendar
    reservations/get_history_default.json reservations/get_last_therapist_reservation
    reservations/get_reservation_waiting_by_shop reservations/get_total_price_booking
    reservations/verify_reservation_time sco_list_coupons
    setting_data/check_flag_high_load_with_flag.json shops/get_available_therapists
    shops/get_customer_by_shop_id surveys/get_data_survey.json therapist_card_detail.json
    therapists/get_last_treatment_therapist.json treatment_menu/get_menu_of_shop.json
    treatment_menu/tm_get_booking_extend`,
  ],
];

/** Sent with POST, but they only read. */
const postReads: [Empty, string][] = [
  [
    dataList,
    `chats/get_data_chat payments/get_gift_card_info_after_secure
    payments/get_info_payment_order_after_secure payments/get_info_service_ticket_after_secure
    payments/gmo_transaction_complete payments/paypay_transaction_complete
    payments/service_ticket_payment_complete`,
  ],
  [record, `customers/check_privilege.json treatment_menu/tm_get_history_menu`],
];

const writes: Record<string, string> = {
  POST: `accounts/add_hearing.json accounts/add_update_settings.json accounts/update_accounts.json
    accounts/verify_key_change_email.json bingo/approve_bingo coupon_item_customer.json
    customers.json customers/add_customer_confirm customers/change_email.json
    customers/change_email_by_sms_auth.json customers/change_email_send_sms.json
    customers/code_auth.json customers/issue_sms_code.json customers/login.json
    customers/reissue_password.json customers/remove_device_id.json
    customers/send_mail_to_change_mail.json customers/send_veryfication_code
    customers/update_shop_favorite.json customers/validation_code
    customers/verify_key_after_login.json customers/verify_phone_key.json
    customers/verify_sms_key_change_email.json fcm_customers.json gift_cards/reissue
    gift_cards/sent payments/check_data_order_to_payment payments/create_paypay_url_payment
    payments/create_url_payment_service_ticket payments/give_many_service_ticket
    payments/give_service_ticket payments/gmo_member_transaction
    payments/gmo_payment_by_member_id payments/gmo_payment_transaction payments/payment_order
    payments/paypay_transaction payments/service_ticket_gmo_payment_by_member_id
    payments/update_payment_amount points.json popups.json popups/add_popup_status_log
    popups/update_status_display pos_customers.json pos_customers/activate.json
    pos_customers/validate.json reservations/add_reservation_waiting.json
    reservations/confirm_booking.json reservations/delete_reservation_waiting_by_shop
    reservations/push_notification_batch reservations/reservation_app_action
    reservations/reservation_cancel reservations/reservation_update
    reservations/update_flag_reservation_waiting reservations/update_reservation_waiting_by_shop
    reviewsv3.json reviewsv3/update_review_order.json sco_coupon_item_shop sco_validate_coupons
    shops/add_favorite_shop shops/add_member_sat shops/add_shop_customer shops/check_member_sat
    shops/update_shop_like surveys.json surveys/submit_survey_customer_answer
    therapists/add_therapist_favorite treatment_menu/tm_update_booking_extend`,
  PUT: `banners/update_all_read_status.json banners/update_read_status.json customers.json
    customers/new_passwd.json payments/receive_service_ticket pos_customers/updateposcustomer.json
    reviewsv3.json sco_update_date_show_popup.json`,
  DELETE: 'customers.json',
};

const words = (text: string) => text.trim().split(/\s+/);

const table = new Map<string, Empty | 'write'>();
for (const [empty, paths] of reads)
  for (const path of words(paths)) table.set(`GET ${path}`, empty);
for (const [empty, paths] of postReads) {
  for (const path of words(paths)) table.set(`POST ${path}`, empty);
}
for (const [method, paths] of Object.entries(writes)) {
  for (const path of words(paths)) table.set(`${method} ${path}`, 'write');
}

export const knownPath = (method: string, path: string): Empty | 'write' | undefined =>
  table.get(`${method} ${path}`);

export const allPaths = [...table.keys()].map((key) => {
  const [method, path] = key.split(' ');
  return { method, path: `/api/v2/${path}` };
});
