import { StyleSheet } from 'react-native';

import { scale } from '@/resources/metrics';
import { t } from '@/resources/translator';
import {
  CardButton,
  CardButtons,
  CardIcons,
  CardMessage,
  CardSubTitle,
  CardTitle,
  COLUMN,
} from '@/ui/popup/parts';

import { CardWindow } from './CardWindow';
import { packageText, type MenuPackage } from './packages.rules';

interface Props {
  menu: MenuPackage;
  /** Calls the body course by another name. */
  isPartnerShop: boolean;
  onYes: () => void;
  onClose: () => void;
}

/** Asks before a person gets another menu. */
export function PopupUpdateMenu({ menu, isPartnerShop, onYes, onClose }: Props) {
  const text = packageText(menu, isPartnerShop);
  return (
    <CardWindow>
      {(colors) => (
        <>
          <CardIcons colors={colors} notice />
          <CardTitle colors={colors}>{t('ConfirmBooking.titleModalUpdateMenu')}</CardTitle>
          <CardSubTitle colors={colors} style={styles.question}>
            {t('ConfirmBooking.subTitleModalUpdateMenu')}
          </CardSubTitle>
          {!!text && <CardMessage colors={colors}>{text}</CardMessage>}
          <CardButtons isRow>
            <CardButton
              label={t('ConfirmBooking.btnNo')}
              grey
              style={styles.button}
              onPress={onClose}
            />
            <CardButton
              label={t('ConfirmBooking.btnYes')}
              style={styles.button}
              onPress={() => {
                onClose();
                onYes();
              }}
            />
          </CardButtons>
        </>
      )}
    </CardWindow>
  );
}

const styles = StyleSheet.create({
  question: { textAlign: 'center' },
  button: { width: (COLUMN - scale(12)) / 2 },
});
