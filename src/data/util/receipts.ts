import { getReceiptDelete } from '@/data/api/reservations';
import { downloadAndOpen } from '@/platform/files';
import { t } from '@/resources/translator';

import { showError } from './popups';

async function download(url: string): Promise<void> {
  const name = url.slice(url.lastIndexOf('/') + 1);
  try {
    await downloadAndOpen(url, name);
  } catch {
    showError(t('NoticeError'), 'ダウンロード失敗した場合');
    return;
  }
  // The server keeps a copy under the name without its extension until it is told to drop it.
  getReceiptDelete(name.slice(0, -4)).catch(() => undefined);
}

/** Stores and shows a receipt; a failure is told here. */
export function downloadFile(url: string): void {
  void download(url);
}
