/** Days count from the day on which the world begins. */
export const news = [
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
    html: '<p>足もみコースに、<strong>温めのひと手間</strong>が加わりました。</p><p>15分からお選びいただけます。</p>',
  },
  {
    id: 3,
    type: 1,
    days: -9,
    title: '新しい店舗がオープンしました',
    summary: 'オープンを記念したクーポンをお配りしています。',
    html: '<p>新しい店舗がオープンしました。皆さまのご来店をお待ちしています。</p>',
  },
  {
    id: 4,
    type: 2,
    days: -15,
    title: '雑誌で紹介されました',
    summary: '肩こり特集で、セルフケアの方法をお話ししました。',
    html: '<p>雑誌の肩こり特集で、当店のセラピストがセルフケアの方法をお話ししました。</p>',
  },
];

export const banners = [
  { id: 7, image: 'winter-foot.png', newsId: 2, title: '冬のあったか足もみ', survey: false },
  { id: 8, image: 'first-visit.png', newsId: 3, title: 'はじめての方へ', survey: false },
  { id: 9, image: 'night.png', newsId: null, title: '深夜も営業中', survey: false },
  { id: 10, image: 'survey.png', newsId: null, title: 'アンケート', survey: true },
];
