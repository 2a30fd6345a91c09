import { useState } from 'react';
import { View } from 'react-native';

import { useStyles, useTheme } from '@/data/store/hooks';
import { heightPercentageToDP, widthPercentageToDP } from '@/resources/metrics';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { MainButton } from '@/ui/Button';
import { field, font, TARGET } from '@/ui/look';
import { Modal } from '@/ui/Modal';
import { popupColors } from '@/ui/popup/colors';
import {
  Backdrop,
  Card,
  CardButton,
  CardIcons,
  CardSubTitle,
  CardTitle,
  CloseMark,
  COLUMN,
  PopupWindow,
} from '@/ui/popup/parts';
import { Text } from '@/ui/Text';
import { TextField } from '@/ui/TextField';

import { withoutPictographs, type Membership } from './membership.rules';
import { useStoreRegistration } from './useStoreRegistration';

const WIDTH = widthPercentageToDP(86);
const LENGTH = 20;

/** The way into a shop that only its members see. */
export function ModalStoreRegistration() {
  const colors = popupColors(useTheme());
  const { shown, isSending, close, submit, read } = useStoreRegistration();
  if (!shown) return null;
  return (
    <Modal onRequestClose={close}>
      <PopupWindow>
        <Backdrop color={colors.backdrop} onPress={close} />
        {shown === 'none' ? (
          <AboveKeyboard>
            <Form isSending={isSending} onClose={close} onSubmit={submit} />
          </AboveKeyboard>
        ) : (
          <Notice kind={shown} onRead={read} />
        )}
      </PopupWindow>
    </Modal>
  );
}

interface FormProps {
  isSending: boolean;
  onClose: () => void;
  onSubmit: (customerNo: string, name: string) => unknown;
}

function Form({ isSending, onClose, onSubmit }: FormProps) {
  const styles = useStyles(sheet);
  const colors = popupColors(useTheme());
  const [customerNo, setCustomerNo] = useState('');
  const [name, setName] = useState('');
  const isWhole = !!customerNo.trim() && !!name.trim();
  const submit = () => (isWhole ? onSubmit(customerNo, name) : undefined);
  const common = { maxLength: LENGTH, readOnly: isSending, containerStyle: styles.field };
  return (
    <Card colors={colors} width={WIDTH} style={styles.card}>
      <CloseMark colors={colors} onPress={onClose} />
      <CardIcons colors={colors} notice />
      <CardTitle colors={colors}>{t('storeRegistration.store_registration')}</CardTitle>
      <CardSubTitle colors={colors}>
        {t('storeRegistration.please_enter_your_information_for_velmora_fitness')}
      </CardSubTitle>
      <View style={styles.form}>
        <Text style={styles.label}>{t('storeRegistration.number')}</Text>
        <TextField
          {...common}
          accessibilityLabel={t('storeRegistration.number')}
          keyboardType="numeric"
          value={customerNo}
          onChangeText={setCustomerNo}
        />
        <Text style={styles.label}>{t('storeRegistration.name')}</Text>
        <TextField
          {...common}
          accessibilityLabel={t('storeRegistration.name')}
          returnKeyType="done"
          value={name}
          onChangeText={(text) => setName(withoutPictographs(text))}
          onSubmitEditing={submit}
        />
        <MainButton
          label={t('storeRegistration.send_request')}
          disable={!isWhole}
          loading={isSending}
          onPress={submit}
          style={styles.send}
        />
      </View>
    </Card>
  );
}

const texts = {
  sent: [t('storeRegistration.sent'), t('storeRegistration.sentHint')],
  approved: [t('storeRegistration.notice'), t('storeRegistration.approved')],
  asked: [t('storeRegistration.notice'), t('storeRegistration.asked')],
};

interface NoticeProps {
  kind: Exclude<Membership, 'none'>;
  onRead: () => void;
}

function Notice({ kind, onRead }: NoticeProps) {
  const styles = useStyles(sheet);
  const colors = popupColors(useTheme());
  const [title, message] = texts[kind];
  return (
    <Card colors={colors} width={WIDTH} style={styles.notice}>
      <CardIcons colors={colors} success={kind === 'sent'} notice={kind !== 'sent'} />
      <CardTitle colors={colors}>{title}</CardTitle>
      <CardSubTitle colors={colors} style={styles.message}>
        {message}
      </CardSubTitle>
      <CardButton label="OK" onPress={onRead} />
    </Card>
  );
}

const sheet = createDynamicStyle({
  // Of the window: what lifts it above the keyboard is no higher than the card itself.
  card: { maxHeight: heightPercentageToDP(90) },
  form: { width: COLUMN, gap: 6 },
  label: { fontSize: font.small, fontWeight: 'bold' },
  field: { ...field, flex: 0, minHeight: TARGET, marginBottom: 8, paddingHorizontal: 12 },
  send: { marginTop: 8 },
  notice: { paddingTop: 24 },
  message: { textAlign: 'center' },
});
