import { isEmpty } from '@/data/util/compare';
import type { ReceiptType } from '@/data/util/receipts';
import type { PurchaseResult } from '@/types/payment';

const CHARGED = '2';

/** Charged cards count as points, whatever was bought. */
export function receiptTypeOf({ status }: PurchaseResult, isPoints: boolean): ReceiptType {
  const isCharged = isEmpty(status) ? isPoints : String(status) === CHARGED;
  return isCharged ? 2 : 1;
}
