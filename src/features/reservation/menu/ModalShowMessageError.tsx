import { t } from '@/resources/translator';
import { CardButton, CardIcons, CardSubTitle, CardTitle } from '@/ui/popup/parts';

import { CardWindow } from './CardWindow';

interface Props {
  title: string;
  message: string;
  onClose: () => void;
}

/** Longer texts read better from a straight edge. */
const SHORT = 15;

export function ModalShowMessageError({ title, message, onClose }: Props) {
  const textAlign = message.length > SHORT ? 'left' : 'center';
  return (
    <CardWindow onClose={onClose}>
      {(colors) => (
        <>
          <CardIcons colors={colors} error />
          <CardTitle colors={colors}>{title || t('NoticeError')}</CardTitle>
          {!!message && (
            <CardSubTitle colors={colors} style={{ textAlign }}>
              {message}
            </CardSubTitle>
          )}
          <CardButton label={t('completeBooking.btnOK')} onPress={onClose} />
        </>
      )}
    </CardWindow>
  );
}
