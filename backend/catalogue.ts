import type { Nomination, Shop } from './world';

export type Part = 'body' | 'foot' | 'head' | 'hand' | 'neck' | 'calf';

type Category = {
  id: string;
  part: Part;
  name: string;
  character: string;
  color: string;
  longest: number;
};

/** A course's id is its category and three digits of minutes: 23101060 is an hour for the body. */
export const categories: Category[] = [
  { id: '23101', part: 'body', name: 'もみほぐし', character: '体', color: 'ED4901', longest: 180 },
  { id: '23102', part: 'foot', name: '足つぼ', character: '足', color: '2E8B57', longest: 60 },
  { id: '23103', part: 'head', name: 'ヘッド', character: '頭', color: '4A6FA5', longest: 30 },
  { id: '23104', part: 'hand', name: 'ハンド', character: '手', color: 'B28A10', longest: 30 },
  { id: '23105', part: 'neck', name: '首・肩集中', character: '首', color: '8A5A9E', longest: 30 },
  { id: '23106', part: 'calf', name: 'ふくらはぎ', character: '脚', color: 'A4302C', longest: 30 },
];

export type Product = {
  id: string;
  categoryId: string;
  part?: Part;
  name: string;
  /** None for what takes no time of its own. */
  minutes: number | null;
  price: number;
};

export const MATTRESS = '29900001';
/** What the foot care for runners costs, which is no product of its own. */
export const FOR_RUNNERS = 380;

type Option = {
  id: number;
  name: string;
  description: string;
  price: number;
  combined: 0 | 1;
  mattress?: true;
  items: { product_id: string; treatment_minutes: number | null }[];
};

export const options: Option[] = [
  {
    id: 5,
    name: 'プレミアムマットレス',
    description:
      '体圧を分散する厚手のマットレスをご用意します。<br>腰への負担が気になる方におすすめです。',
    price: 330,
    combined: 1,
    mattress: true,
    items: [{ product_id: MATTRESS, treatment_minutes: null }],
  },
  {
    id: 6,
    name: '温熱アイマスク',
    description: 'じんわり温かいアイマスクです。',
    price: 220,
    combined: 1,
    items: [{ product_id: '29900002', treatment_minutes: null }],
  },
  {
    id: 7,
    name: 'ヘッドほぐし 15分',
    description: '施術時間のうち15分を頭と首すじにあてます。',
    price: 0,
    combined: 1,
    items: [{ product_id: '23103015', treatment_minutes: 15 }],
  },
  {
    id: 8,
    name: '全身ストレッチ体験 30分',
    description: 'ほかのオプションとの組み合わせはできません。',
    price: 550,
    combined: 0,
    items: [{ product_id: '29900003', treatment_minutes: 30 }],
  },
];

const tens = (value: number) => Math.round(value / 10) * 10;

/** Longer courses cost less by the minute. */
const coursePrice = (shop: Shop, part: Part, minutes: number) =>
  part === 'body'
    ? tens(shop.price * Math.pow(minutes / 60, 0.94))
    : tens((shop.price / 60) * minutes * 1.05);

const courseId = (categoryId: string, minutes: number) =>
  `${categoryId}${String(minutes).padStart(3, '0')}`;

export const bodyCourse = (minutes: number) => courseId('23101', minutes);

export const product = (shop: Shop, id: unknown): Product | undefined => {
  const text = String(id);
  const option = options.find((one) => one.items.some((item) => item.product_id === text));
  if (text.startsWith('299') && option) {
    const { name, price, items } = option;
    return { id: text, categoryId: '29900', name, minutes: items[0].treatment_minutes, price };
  }
  const category = categories.find((one) => one.id === text.slice(0, 5));
  const minutes = Number(text.slice(5));
  if (!category || text.length !== 8 || minutes % 15 || !minutes || minutes > category.longest) {
    return undefined;
  }
  const { id: categoryId, part, name } = category;
  const price = coursePrice(shop, part, minutes);
  return { id: text, categoryId, part, name: `${name}${minutes}分`, minutes, price };
};

export const courses = (shop: Shop, category: Category): Product[] =>
  Array.from({ length: category.longest / 15 }, (_, index) =>
    product(shop, courseId(category.id, (index + 1) * 15))!,
  );

export const nominationFee = ({ type, choices = [] }: Nomination): number => {
  if (type === 'NONE') return 0;
  return type === 'PERSONAL' && choices.some((one) => /\d/.test(one)) ? 300 : 100;
};

/** What one person pays; the confirmation and the reservation both ask here. */
export const personPrice = (
  shop: Shop,
  productIds: readonly string[],
  wish: Nomination,
  mattress: boolean,
): number => {
  const ids = new Set(productIds);
  if (mattress) ids.add(MATTRESS);
  const lines = [...ids].map((id) => product(shop, id)?.price ?? 0);
  return lines.reduce((sum, price) => sum + price, nominationFee(wish));
};

export type Menu = {
  id: number;
  name: string;
  image: string;
  course: boolean;
  minutes: number;
  productIds: string[];
};

/** The menus for a course length. The id holds the length, so that it can be read back. */
export const menusFor = (minutes: number): Menu[] => {
  const menu = (kind: number, name: string, image: string, productIds: string[]): Menu => ({
    id: minutes * 100 + kind,
    name,
    image,
    course: true,
    minutes,
    productIds,
  });
  const sets: Menu[] = [menu(1, `もみほぐし${minutes}分`, 'body.png', [bodyCourse(minutes)])];
  if (minutes >= 30) {
    const rest = minutes - 15;
    sets.push(
      menu(2, `もみほぐし${rest}分＋足つぼ15分`, 'foot.png', [bodyCourse(rest), '23102015']),
      menu(3, `もみほぐし${rest}分＋ヘッド15分`, 'head.png', [bodyCourse(rest), '23103015']),
    );
  }
  if (minutes >= 60) {
    sets.push(
      menu(4, `もみほぐし${minutes - 30}分＋足つぼ30分`, 'foot.png', [
        bodyCourse(minutes - 30),
        '23102030',
      ]),
    );
  }
  return sets;
};

const sumOf = (shop: Shop, productIds: readonly string[]) =>
  productIds.reduce((sum, id) => sum + (product(shop, id)?.minutes ?? 0), 0);

/** The body gets the minutes that the products leave. */
export const filled = (shop: Shop, minutes: number, productIds: string[]): string[] => {
  const rest = minutes - sumOf(shop, productIds);
  return rest > 0 ? [bodyCourse(rest), ...productIds] : productIds;
};

/** That of the menu with these courses; others the customer has put together. */
export const menuImage = (shop: Shop, productIds: readonly string[]): string => {
  const booked = productIds.filter((id) => product(shop, id)?.part).sort();
  const menu = menusFor(sumOf(shop, booked)).find(
    (one) => String([...one.productIds].sort()) === String(booked),
  );
  return menu?.image ?? 'default_menu_customize.png';
};

export const optionMenus: Menu[] = options
  .filter((option) => option.items[0].treatment_minutes === null)
  .map((option) => ({
    id: 90 + option.id,
    name: option.name,
    image: option.mattress ? 'mattress.png' : 'mask.png',
    course: false,
    minutes: 0,
    productIds: option.items.map((item) => item.product_id),
  }));

export const menuById = (id: unknown): Menu | undefined => {
  const number = Number(id);
  return (
    optionMenus.find((one) => one.id === number) ??
    menusFor(Math.floor(number / 100)).find((one) => one.id === number)
  );
};
