import type { SceneName } from '../pictures';

/** Words on banners, popups and coupons, by file name; a file that is not here does not exist. */
export const bannerTexts: Record<string, string> = {
  'first-visit.png': 'はじめての方も安心\n60分が300円引き',
  'winter-foot.png': '冬のあったか\n足もみコース',
  'gift.png': '大切な人に\nギフトカードを',
  'survey.png': 'アンケートに答えて\n100ポイント',
  'thanks.png': 'ご協力\nありがとうございました',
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

export const bingoRewards = [
  '期間限定ポイント 100pt',
  '期間限定ポイント 300pt',
  '60分 無料クーポン',
];

/** The missions of the bingo, each with its scene. */
export const bingoMissions: [name: string, scene: SceneName][] = [
  ['予約する', 'reception'],
  ['60分以上', 'room'],
  ['指名する', 'corridor'],
  ['足つぼを試す', 'foot'],
  ['朝に来店', 'detail'],
  ['90分以上', 'room'],
  ['別の店舗へ', 'reception'],
  ['レビュー投稿', 'detail'],
  ['夜に来店', 'corridor'],
];

/** Offered right after a booking. */
export const offerTexts: Record<string, string> = {
  'longer.png': 'あと30分、ゆっくりしませんか？',
  'mattress.png': 'からだを包むマットレスで',
};

export const couponTexts: Record<string, string> = {
  'c500.png': '60分以上で\n500円引き',
  'c1000.png': '90分以上で\n1,000円引き',
  'points.png': '100p\nプレゼント',
  'double.png': 'ポイント\n2倍',
  'birthday.png': 'お誕生月\n特典',
  'ticket.png': '施術回数券',
};

/** What a guide says, and the middle and size of the place it means on a screen of 375 x 812. */
export interface GuideSlide {
  text: string;
  x: number;
  y: number;
  width: number;
  height: number;
}

const slide = (text: string, x: number, y: number, width: number, height = width): GuideSlide => ({
  text,
  x,
  y,
  width,
  height,
});

export const guideSlides: Record<string, GuideSlide[]> = {
  '39': [
    slide('お店は\nここから探せます', 113, 780, 72, 52),
    slide('前に来たお店で\nもう一度予約できます', 308, 247, 112),
  ],
  // The app shows this one beside the therapists' cards.
  '40': [
    slide('出勤日が\nひと目でわかります', 188, 463, 300, 104),
    slide('お気に入りの\nセラピストを登録', 305, 563, 68, 54),
  ],
  '42': [slide('お得なクーポンは\nここから見られます', 98, 101, 82, 40)],
};

/** The scene behind a menu and the word on it; options are shown too small for words. */
export const menuPictures: Record<string, [scene: SceneName, text?: string]> = {
  'default_menu_customize.png': ['corridor', '組み合わせ自由'],
  'body.png': ['room', 'もみほぐし'],
  'foot.png': ['foot', '足つぼ'],
  'head.png': ['detail', 'ヘッド'],
  'mattress.png': ['room'],
  'mask.png': ['detail'],
};

/** Menus by category, on wide banners that open them. */
export const menuBanners: Record<string, string> = {
  'recommended.png': 'おすすめ',
  'sets.png': 'セット',
  'body.png': 'もみほぐし',
  'option.png': 'オプション',
};
