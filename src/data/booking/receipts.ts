import { getReceiptDelete, getReceiptDownload } from '@/data/api/reservations';
import { failureOf } from '@/data/requests/failure';
import { showError } from '@/data/util/popups';
import { BrokenAnswer, payloadOf } from '@/data/util/response';
import { downloadAndOpen } from '@/platform/files';
import { t } from '@/resources/translator';
import type { Id } from '@/types/base';

/** The server needs a moment before it can write a receipt. */
const WRITTEN_IN = 2000;

/** 1: of a gift card; 2: of a treatment or of charge points. */
export type ReceiptType = 1 | 2;

async function download(url: string): Promise<void> {
  const name = url.slice(url.lastIndexOf('/') + 1);
  try {
    await downloadAndOpen(url, name);
  } catch {
    showError(t('NoticeError'), t('HistoryBooking.downloadFailed'));
    return;
  }
  // The server keeps a copy under the name without its extension until it is told to drop it.
  getReceiptDelete(name.slice(0, -4)).catch(() => undefined);
}

/** Stores and shows a receipt; a failure is told here. */
export function downloadFile(url: string): void {
  void download(url);
}

/** Has the server write the receipt of an order or a card number, and shows it. */
export async function openReceipt(number: Id, type: ReceiptType = 2): Promise<void> {
  await new Promise((resolve) => setTimeout(resolve, WRITTEN_IN));
  try {
    const receipt = await payloadOf(getReceiptDownload(number, type));
    if (!receipt) return;
    if (!receipt.url) throw new BrokenAnswer(receipt);
    downloadFile(receipt.url);
  } catch (failure) {
    const { kind, reason } = failureOf(failure);
    if (kind === 'cancelled') return;
    showError(t('NoticeError'), reason || t('HistoryBooking.messageDowloadOrder'));
  }
}
