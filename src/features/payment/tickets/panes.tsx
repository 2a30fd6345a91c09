import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import { NoticeCard } from '@/ui/popup/NoticeCard';
import { CardButton, COLUMN } from '@/ui/popup/parts';

import { PincodeInput } from './PincodeInput';

const LENGTH = 4;

interface PasswordPaneProps {
  title: string;
  text: string;
  button: string;
  isSending: boolean;
  onClose: () => void;
  onSubmit: (password: string) => unknown;
}

/** The four digits with which a ticket changes hands. */
export function PasswordPane({
  title,
  text,
  button,
  isSending,
  onClose,
  onSubmit,
}: PasswordPaneProps) {
  const colors = popupColors(useTheme());
  const [password, setPassword] = useState('');
  return (
    <NoticeCard notice title={title} text={text} onClose={onClose}>
      <PincodeInput
        pin={password}
        onTextChange={setPassword}
        length={LENGTH}
        readOnly={isSending}
        accessibilityLabel={t('ReceiveTicket.password')}
        accessibilityHint={text}
        containerStyle={styles.entry}
        circleContainerStyle={styles.places}
        circleEmptyStyle={[styles.place, { borderColor: colors.message }]}
      />
      <CardButton
        label={button}
        disable={password.length < LENGTH}
        loading={isSending}
        onPress={() => onSubmit(password)}
      />
    </NoticeCard>
  );
}

const styles = StyleSheet.create({
  entry: { width: COLUMN, height: 70, justifyContent: 'center' },
  places: { marginHorizontal: 10 },
  place: { borderWidth: 1 },
});
