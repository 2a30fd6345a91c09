/** What the shops give out. Days count from the day on which the world begins. */
export type CouponKind = {
  id: number;
  name: string;
  image: string;
  /** 1 bonus points, 2 yen off, 3 point multiplier. */
  unit: 1 | 2 | 3;
  value: number;
  from: number;
  until: number;
  minMinutes: number;
  /** For the whole treatment, not for one product. */
  overall: boolean;
  combinable: boolean;
  remarks: string;
  /** Shown in place of the bar code. */
  notice?: [title: string, content: string];
  /** Asked for when the coupon is added by its code. */
  password?: string;
  /** A coupon that customers add themselves. */
  byCode?: true;
};

/** With it a service ticket is used. */
export const TICKET_COUPON = 6000060;

// prettier-ignore
export const couponKinds: CouponKind[] = [
  { id: 3000101, name: '60分以上で500円引き', image: 'c500.png', unit: 2, value: 500, from: -10, until: 45, minMinutes: 60, overall: false, combinable: true, remarks: 'もみほぐし60分以上でご利用いただけます。\nお会計の際にご提示ください。' },
  { id: 3000102, name: '90分以上で1,000円引き', image: 'c1000.png', unit: 2, value: 1000, from: -10, until: 45, minMinutes: 90, overall: true, combinable: true, remarks: '合計90分以上でご利用いただけます。' },
  { id: 3000103, name: '100ポイントプレゼント', image: 'points.png', unit: 1, value: 100, from: -3, until: 20, minMinutes: 30, overall: false, combinable: true, remarks: '施術の翌日にポイントをお付けします。' },
  { id: 3000104, name: 'ポイント2倍', image: 'double.png', unit: 3, value: 2, from: -3, until: 12, minMinutes: 30, overall: true, combinable: false, remarks: '施術の翌日にポイントをお付けします。' },
  { id: 3000105, name: 'お誕生月特典 800円引き', image: 'birthday.png', unit: 2, value: 800, from: 20, until: 50, minMinutes: 60, overall: false, combinable: true, remarks: 'お誕生月にご利用いただけます。' },
  { id: 3000106, name: '秋の感謝クーポン 300円引き', image: 'c500.png', unit: 2, value: 300, from: -90, until: -5, minMinutes: 60, overall: false, combinable: true, remarks: '' },
  { id: 3000107, name: 'はじめての方 300円引き', image: 'c500.png', unit: 2, value: 300, from: -60, until: 60, minMinutes: 60, overall: false, combinable: true, remarks: '' },
  { id: 3000108, name: '店頭でお渡しする特典', image: 'points.png', unit: 1, value: 50, from: -2, until: 30, minMinutes: 30, overall: false, combinable: true, remarks: '', notice: ['受付でお見せください', 'この画面をスタッフにお見せいただくと、特典をお渡しします。'] },
  { id: 5000201, name: 'お友だち紹介 700円引き', image: 'c1000.png', unit: 2, value: 700, from: -5, until: 60, minMinutes: 60, overall: false, combinable: true, remarks: 'コードを読み取って追加するクーポンです。', byCode: true },
  { id: 5000202, name: 'イベント会場限定 1,000円引き', image: 'c1000.png', unit: 2, value: 1000, from: -5, until: 60, minMinutes: 60, overall: true, combinable: true, remarks: '会場で案内したパスワードが必要です。', password: '1234', byCode: true },
  { id: TICKET_COUPON, name: '施術回数券 60分', image: 'ticket.png', unit: 2, value: 3980, from: -30, until: 335, minMinutes: 60, overall: false, combinable: false, remarks: '60分の施術1回にご利用いただけます。', byCode: true },
];
