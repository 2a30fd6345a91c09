export const couponTexts = {
  Coupon: {
    note: '注意事項',
    use_this_coupon: 'このクーポンを使う',
    termsUse: 'ご利用条件',
    currently_available: '現在ご利用できる',
    there_are_noCoupons: 'クーポンはございません。',
    please_wait: '新しいクーポンが配布されるまでお待ちください。',
    coupon: 'クーポン',
    xClose: 'x閉じる',
    about_coupon: 'クーポンについて',
    date_expired: '有効期限',
    combo_null: '●他のクーポンとの併用はできません。',
  },
  CampaignNoCoupon: {
    titleNoCoupon: 'ただ今、キャンペーンの準備中です。',
    noticeNoCoupon: '新しいキャンペーンが',
    noticeNoCoupon2: '開催されるまでお待ちください。',
    titleScreenCampaign: 'キャンペーン情報',
  },
} as const;
