import { getReceiptDelete } from '@/data/api/reservations';
import { downloadAndOpen } from '@/platform/files';
import { t } from '@/resources/translator';

import { showAlert } from './popups';

async function download(url: string): Promise<void> {
  const name = url.slice(url.lastIndexOf('/') + 1);
  try {
    await downloadAndOpen(url, name);
  } catch {
    showAlert(t('NoticeError'), 'ダウンロード失敗した場合', null, true, 'OK', true);
    return;
  }
  // The server keeps a copy under the name without its extension until it is told to drop it.
  getReceiptDelete(name.slice(0, -4)).catch(() => undefined);
}

/** Stores and shows a receipt; a failure is told here. */
export function downloadFile(url: string): void {
  void download(url);
}
