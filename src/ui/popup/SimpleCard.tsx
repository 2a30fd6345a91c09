import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { TextPopup } from '@/data/ports';
import { useTheme } from '@/data/store/hooks';
import { checkSmallScreebIP7Plus, scale } from '@/resources/metrics';

import { cardAnswers } from './answers';
import { popupColors } from './colors';
import { closePopup } from './host';
import { NoticeCard } from './NoticeCard';
import { Backdrop, CardButton, CardSubTitle, COLUMN, PopupWindow } from './parts';

interface Props extends Omit<TextPopup, 'message' | 'messageInBox'> {
  children?: ReactNode;
}

const isCentred = (subTitle: string, buttons: string[]) =>
  checkSmallScreebIP7Plus() && subTitle.length < 18 && buttons.length >= 2;

/** The card of the app's alerts and questions: mark, icons, title, what it is about, buttons. */
export function SimpleCard({
  title,
  subTitle,
  buttons = ['Ok'],
  callback,
  dismissFromBackground = false,
  isRow = false,
  showErrorIcon,
  showNoticeIcon,
  showSuccessIcon,
  onClose,
  showClose = true,
  children,
}: Props) {
  const colors = popupColors(useTheme());
  const { answer, answerBeside } = cardAnswers({ buttons, callback, dismissFromBackground });
  const close = () => {
    onClose?.();
    closePopup();
  };

  return (
    <PopupWindow>
      <Backdrop color={colors.backdrop} onPress={answerBeside} />
      <NoticeCard
        error={showErrorIcon}
        notice={showNoticeIcon}
        success={showSuccessIcon}
        title={title}
        onClose={showClose ? close : undefined}
      >
        {!!subTitle && (
          <CardSubTitle
            colors={colors}
            style={{ textAlign: isCentred(subTitle, buttons) ? 'center' : 'left' }}
          >
            {subTitle}
          </CardSubTitle>
        )}
        {children}
        <Buttons buttons={buttons} isRow={isRow} onPress={answer} />
      </NoticeCard>
    </PopupWindow>
  );
}

interface ButtonsProps {
  buttons: string[];
  isRow: boolean;
  onPress: (button: string) => void;
}

function Buttons({ buttons, isRow, onPress }: ButtonsProps) {
  if (buttons.length <= 1) {
    return buttons.map((label) => (
      <CardButton key={label} label={label} onPress={() => onPress(label)} />
    ));
  }
  const three = buttons.length === 3;
  const width = three ? '30%' : '44%';
  return (
    <View style={[styles.buttons, isRow && styles.row]}>
      {buttons.slice(0, three ? 3 : 2).map((label, index) => (
        <CardButton
          key={index}
          label={label}
          grey={index === 0}
          onPress={() => onPress(label)}
          style={[
            isRow ? { width } : { width: 'auto', minWidth: width },
            index === 2 && (isRow ? styles.lastInRow : styles.last),
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  buttons: { width: COLUMN, gap: scale(10), alignItems: 'center' },
  row: { flexDirection: 'row', gap: 0, justifyContent: 'space-between' },
  last: { minWidth: 80 },
  lastInRow: { width: 80, marginLeft: 8 },
});
