import type { ReceiptType } from '@/data/booking/receipts';
import type { PurchaseResult } from '@/types/payment';

const CHARGED = '2';

/** Charged cards count as points, whatever was bought. */
export function receiptTypeOf({ status }: PurchaseResult, isPoints: boolean): ReceiptType {
  const known = String(status ?? '');
  const isCharged = known ? known === CHARGED : isPoints;
  return isCharged ? 2 : 1;
}
