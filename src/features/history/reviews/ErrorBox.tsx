import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { Backdrop, CardButton, PopupWindow } from '@/ui/popup/parts';
import { useAnnounced } from '@/ui/useAnnounced';

export interface ShownError {
  title: string;
  text: string;
}

/** Lies over the popup in which something has failed, since an alert would take its place. */
export function ErrorBox({ title, text, onRead }: ShownError & { onRead: () => void }) {
  const colors = popupColors(useTheme());
  useAnnounced(`${title}\n${text}`);
  return (
    <PopupWindow>
      <Backdrop color={colors.backdrop} />
      <NoticeCard error title={title || t('AppName')} text={text}>
        <CardButton label="OK" onPress={onRead} />
      </NoticeCard>
    </PopupWindow>
  );
}
