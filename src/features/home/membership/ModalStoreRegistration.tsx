import { useState } from 'react';
import { View } from 'react-native';

import { useStyles } from '@/data/store/hooks';
import { createDynamicStyle } from '@/resources/styles';
import { t } from '@/resources/translator';
import { AboveKeyboard } from '@/ui/AboveKeyboard';
import { field, font, TARGET } from '@/ui/look';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, COLUMN } from '@/ui/popup/parts';
import { ScreenPopup } from '@/ui/popup/ScreenPopup';
import { MainButton, Text, InputText as TextField } from '@/ui/UiKit';

import { withoutPictographs, type Membership } from './membership.rules';
import { useStoreRegistration } from './useStoreRegistration';

const LENGTH = 20;

/** The way into a shop that only its members see. */
export function ModalStoreRegistration() {
  const { shown, isSending, close, submit, read } = useStoreRegistration();
  if (!shown) return null;
  return (
    <ScreenPopup onBack={close} onBeside={close}>
      {shown === 'none' ? (
        <AboveKeyboard>
          <Form isSending={isSending} onClose={close} onSubmit={submit} />
        </AboveKeyboard>
      ) : (
        <Notice kind={shown} onRead={read} />
      )}
    </ScreenPopup>
  );
}

interface FormProps {
  isSending: boolean;
  onClose: () => void;
  onSubmit: (customerNo: string, name: string) => unknown;
}

function Form({ isSending, onClose, onSubmit }: FormProps) {
  const styles = useStyles(sheet);
  const [customerNo, setCustomerNo] = useState('');
  const [name, setName] = useState('');
  const isWhole = !!customerNo.trim() && !!name.trim();
  const submit = () => (isWhole ? onSubmit(customerNo, name) : undefined);
  const common = { maxLength: LENGTH, readOnly: isSending, containerStyle: styles.field };
  return (
    <NoticeCard
      notice
      title={t('storeRegistration.store_registration')}
      text={t('storeRegistration.please_enter_your_information_for_velmora_fitness')}
      onClose={onClose}
    >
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
    </NoticeCard>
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
  const [title, message] = texts[kind];
  return (
    <NoticeCard
      success={kind === 'sent'}
      notice={kind !== 'sent'}
      title={title}
      text={message}
      textAlign="center"
    >
      <CardButton label="OK" onPress={onRead} />
    </NoticeCard>
  );
}

const sheet = createDynamicStyle({
  form: { width: COLUMN, gap: 6 },
  label: { fontSize: font.small, fontWeight: 'bold' },
  field: { ...field, flex: 0, minHeight: TARGET, marginBottom: 8, paddingHorizontal: 12 },
  send: { marginTop: 8 },
});
