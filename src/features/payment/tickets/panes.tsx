import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { heightPercentageToDP, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';
import { popupColors } from '@/ui/popup/colors';
import {
  Card,
  CardButton,
  CardIcons,
  CardSubTitle,
  CardTitle,
  CloseMark,
  COLUMN,
} from '@/ui/popup/parts';

import { PincodeInput } from './PincodeInput';

const WIDTH = widthPercentageToDP(86);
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
    <Card colors={colors} width={WIDTH} style={styles.card}>
      <CloseMark colors={colors} onPress={onClose} />
      <CardIcons colors={colors} notice />
      <CardTitle colors={colors}>{title}</CardTitle>
      <CardSubTitle colors={colors}>{text}</CardSubTitle>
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
    </Card>
  );
}

interface NoticePaneProps {
  kind: 'error' | 'success';
  title: string;
  text: string;
  button?: string;
  textAlign?: 'left' | 'center';
  /** Without it only the button leads on. */
  onClose?: () => void;
  onPress: () => void;
}

/** What has come of it. */
export function NoticePane({
  kind,
  title,
  text,
  button = 'OK',
  textAlign = 'left',
  onClose,
  onPress,
}: NoticePaneProps) {
  const colors = popupColors(useTheme());
  return (
    <Card colors={colors} width={WIDTH} style={!onClose && styles.withoutMark}>
      {onClose && <CloseMark colors={colors} onPress={onClose} />}
      <CardIcons colors={colors} error={kind === 'error'} success={kind === 'success'} />
      <CardTitle colors={colors}>{title}</CardTitle>
      <CardSubTitle colors={colors} style={{ textAlign }}>
        {text}
      </CardSubTitle>
      <CardButton label={button} onPress={onPress} />
    </Card>
  );
}

const styles = StyleSheet.create({
  // Of the window: what lifts it above the keyboard is no higher than the card itself.
  card: { maxHeight: heightPercentageToDP(90) },
  entry: { width: COLUMN, height: 70, justifyContent: 'center' },
  places: { marginHorizontal: 10 },
  place: { borderWidth: 1 },
  withoutMark: { paddingTop: 24 },
});
