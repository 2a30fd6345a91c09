interface Article {
  id: number;
  type: number;
  /** From the day on which the world begins. */
  days: number;
  title: string;
  summary: string;
  html: string;
  /** On the web site, for news that is a page of its own. */
  page?: string;
  /** Comes from a shop far from all the others: not for those who want to hear of shops nearby. */
  isFar?: boolean;
}

export const news: Article[] = [
  {
    id: 1,
    type: 3,
    days: -1,
    title: '年始の営業時間のお知らせ',
    summary: '一部の店舗で営業時間が変わります。',
    html: '<p>年始は一部の店舗で営業時間が変わります。詳しくは各店舗のページをご確認ください。</p>',
  },
  {
    id: 2,
    type: 3,
    days: -4,
    title: '足もみコースがリニューアルしました',
    summary: '冷えの気になる季節に、温めてからほぐします。',
    html: '<p style="color:#333">足もみコースに、<strong style="background:#ff0">温めのひと手間</strong>が加わりました。</p><p>15分からお選びいただけます。</p>',
  },
  {
    id: 3,
    type: 1,
    days: -9,
    title: '新しい店舗がオープンしました',
    summary: 'オープンを記念したクーポンをお配りしています。',
    html: '<p><img src="/images/banners/first-visit.png" alt="はじめての方へ"></p><p>新しい店舗がオープンしました。皆さまのご来店をお待ちしています。</p>',
  },
  {
    id: 4,
    type: 2,
    days: -15,
    title: '雑誌で紹介されました',
    summary: '肩こり特集で、セルフケアの方法をお話ししました。',
    html: '<p>雑誌の肩こり特集で、当店のセラピストがセルフケアの方法をお話ししました。</p>',
  },
  {
    id: 5,
    type: 3,
    days: -20,
    title: 'ポイントの有効期限が変わります',
    summary: '変更内容のご確認をお願いいたします。',
    html: '',
    page: '/usr/customers/confirm_change_point',
  },
  {
    id: 6,
    type: 1,
    days: -24,
    title: '札幌大通店 改装のお知らせ',
    summary: '2月末まで、一部の個室をご利用いただけません。',
    html: '<p>改装のため、2月末まで一部の個室をご利用いただけません。ご迷惑をおかけいたします。</p>',
    isFar: true,
  },
];

interface Campaign {
  id: number;
  image: string;
  title: string;
  text?: string;
  newsId?: number;
  /** On the web site. */
  page?: string;
  isSurvey?: boolean;
  /** Told of, but not on a banner. */
  isOnlyNotice?: boolean;
}

export const banners: Campaign[] = [
  { id: 7, image: 'winter-foot.png', newsId: 2, title: '冬のあったか足もみ' },
  { id: 8, image: 'first-visit.png', newsId: 3, title: 'はじめての方へ' },
  { id: 9, image: 'night.png', page: '/usr/qa', title: '深夜も営業中' },
  { id: 10, image: 'survey.png', title: 'アンケート', isSurvey: true },
  {
    id: 11,
    image: 'winter-foot.png',
    title: '1月31日まで、足つぼが15分長くなります',
    text: '60分以上のコースをご予約のお客様に、足つぼ15分を無料でおつけします。全店でご利用いただけます。',
    isOnlyNotice: true,
  },
];
