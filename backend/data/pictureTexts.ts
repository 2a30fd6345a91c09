/** Words on banners, popups and coupons, by file name; a file that is not here does not exist. */
export const bannerTexts: Record<string, string> = {
  'first-visit.png': 'はじめての方も安心\n60分が300円引き',
  'winter-foot.png': '冬のあったか\n足もみコース',
  'gift.png': '大切な人に\nギフトカードを',
  'survey.png': 'アンケートに答えて\n100ポイント',
  'night.png': '深夜29時まで\n営業しています',
  'gift-card-light.png': 'べるもらギフトカード',
  'ticket-60.png': '施術回数券\n60分×5枚',
  'ticket-90.png': '施術回数券\n90分×5枚',
};

export const popupTexts: Record<string, string> = {
  'new-shop.png': '新しい店舗が\nオープンしました',
  'question.png': '施術の強さは\nいかがでしたか？',
  'questionnaire.png': 'アンケートに\nご協力ください',
};

export const couponTexts: Record<string, string> = {
  'c500.png': '60分以上で\n500円引き',
  'c1000.png': '90分以上で\n1,000円引き',
  'points.png': '100p\nプレゼント',
  'double.png': 'ポイント\n2倍',
  'birthday.png': 'お誕生月\n特典',
  'ticket.png': '施術回数券',
};

export const guideTexts: Record<string, string[]> = {
  '39': ['地図から\nお店を探せます', '空いている時間を\n押すだけで予約'],
  // The app shows this one beside the therapists' cards.
  '40': ['お気に入りの\nセラピストを登録', '出勤日が\nひと目でわかります'],
  '42': ['会員証は\nここから開きます', 'お会計の前に\nお見せください'],
};

export const menuTexts: Record<string, string> = {
  'default_menu_customize.png': 'もみほぐし',
  'body.png': 'もみほぐし',
  'foot.png': '足もみ',
  'set.png': 'セットコース',
  'option.png': 'オプション',
};
