import { useEffect, useEffectEvent, useState } from 'react';

import { getAvailableCoursesMinutes } from '@/data/api/menus';
import { queryText, reservationsQuery } from '@/data/api/query';
import { useRead } from '@/data/requests/useRead';
import { recordOf } from '@/data/util/response';
import type { Numeric } from '@/types/base';
import type { Menu } from '@/types/booking';

import type { MenuOrder } from '../order';
import { readPrice } from '../prices';
import {
  fixedNames,
  partMinutes,
  rowsToBegin,
  splitMenu,
  splitProducts,
  stepped,
  type PartMinutes,
  type SplitRow,
} from './split.rules';

export interface Split {
  products: readonly string[];
  price: Numeric | undefined;
  rows: readonly SplitRow[];
  minutes: PartMinutes;
  addOns: readonly string[];
}

export interface SplitProps {
  order: MenuOrder;
  /** Whose menu it is. */
  person: number;
  menu: Menu;
  /** As they were distributed before. */
  minutes: PartMinutes;
  /** Options that are priced and shown beside the menu. */
  excluded: readonly string[];
  /** Told as soon as it is known, and again with its price, for the screen below to show it. */
  onBegin?: (split: Split) => void;
  onConfirm: (split: Split, menu: Menu) => void;
  onClose: () => void;
}

/** The minutes of a menu by parts of the body, and what they cost. */
export function useSplit({ order, person, menu, minutes, excluded, ...props }: SplitProps) {
  const { shop_id, target_date } = order;
  const key = shop_id && target_date ? `${shop_id} ${target_date}` : undefined;
  const courses = useRead(key, () =>
    recordOf(getAvailableCoursesMinutes(shop_id!, String(target_date))),
  );
  const [changed, setRows] = useState<readonly SplitRow[]>();
  const [begun, setBegun] = useState<{ of: object; rows: readonly SplitRow[] }>();
  if (courses.data && begun?.of !== courses.data) {
    const total = Number(order.treatment_minutes) || 0;
    setBegun({ of: courses.data, rows: rowsToBegin(courses.data, menu, minutes, total) });
  }
  const rows = changed ?? begun?.rows ?? [];

  const products = splitProducts(rows, menu, excluded);
  const question = `?${queryText([
    ['shop_id', shop_id],
    ['target_date', target_date],
    ['reservation_start_time', order.reservation_start_time],
    ['treatment_minutes', order.treatment_minutes],
    ...reservationsQuery(0, {
      nomination_type: 'NONE',
      members_card_no: order.reservations?.[person]?.members_card_no ?? '',
      product_ids: products,
    }),
  ])}`;
  const price = useRead(products.length > 0 ? question : undefined, () => readPrice(question));
  const split: Split = {
    products,
    price: products.length > 0 ? price.data : 0,
    rows,
    minutes: partMinutes(rows),
    addOns: fixedNames(rows, menu, excluded),
  };

  const tell = useEffectEvent(() => {
    if (begun && !changed) props.onBegin?.(split);
  });
  useEffect(() => tell(), [begun, price.data]);

  return {
    rows,
    price,
    total: split.price,
    status: courses.status,
    reload: courses.reload,
    step: (row: SplitRow, direction: 1 | -1) => setRows(stepped(rows, row, direction)),
    confirm: () => {
      const isSame = String(products) === String(splitProducts(begun?.rows ?? [], menu, excluded));
      if (isSame && !menu.is_custom_menu) props.onClose();
      else props.onConfirm(split, splitMenu(menu, rows, split.price));
    },
  };
}
