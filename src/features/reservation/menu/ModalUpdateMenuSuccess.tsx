import { StyleSheet } from 'react-native';

import { t } from '@/resources/translator';
import { CardButton, CardIcons, CardSubTitle, CardTitle } from '@/ui/popup/parts';

import { CardWindow } from './CardWindow';

export function ModalUpdateMenuSuccess({ onClose }: { onClose: () => void }) {
  return (
    <CardWindow>
      {(colors) => (
        <>
          <CardIcons colors={colors} success />
          <CardTitle colors={colors}>{t('completeBooking.titleUpdateMenuSuccess')}</CardTitle>
          <CardSubTitle colors={colors} style={styles.text}>
            {t('completeBooking.msgUpdateMenuSuccess')}
          </CardSubTitle>
          <CardButton label={t('completeBooking.btnOK')} onPress={onClose} />
        </>
      )}
    </CardWindow>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' } });
