import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { HighlightPopup, TextPopup } from '@/data/ports';
import { useTheme } from '@/data/store/hooks';
import { errorText } from '@/data/util/response';
import { checkSmallScreebIP7Plus, heightPercentageToDP, scale } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { HighlightText } from '../HighlightText';
import { Text } from '../Text';
import { popupColors } from './colors';
import { closePopup } from './host';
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
} from './parts';

interface CardProps extends Omit<TextPopup, 'message' | 'messageInBox'> {
  width: number;
  children?: ReactNode;
}

/**
 * A tap beside a card with one button counts as its button, unless that only says "OK"; it closes
 * cards with more buttons without an answer.
 */
export const backdropAnswer = (buttons: string[]) =>
  buttons.length === 1 && buttons[0] !== 'OK' ? buttons[0] : undefined;

const isCentred = (subTitle: string, buttons: string[]) =>
  checkSmallScreebIP7Plus() && subTitle.length < 18 && buttons.length >= 2;

export function SimpleCard({
  width,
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
}: CardProps) {
  const colors = popupColors(useTheme());

  const answer = (button: string | undefined) => {
    if (button !== undefined) callback?.(button);
    closePopup();
  };

  return (
    <PopupWindow>
      <Backdrop
        color={colors.backdrop}
        onPress={() => dismissFromBackground && answer(backdropAnswer(buttons))}
      />
      <Card colors={colors} width={width}>
        <CloseMark
          colors={colors}
          active={showClose}
          onPress={() => {
            onClose?.();
            closePopup();
          }}
        />
        <CardIcons
          colors={colors}
          error={showErrorIcon}
          notice={showNoticeIcon}
          success={showSuccessIcon}
        />
        <CardTitle colors={colors}>{title || t('NoticeError')}</CardTitle>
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
      </Card>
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

/** Short messages stand in the middle, except those that name a therapist. */
const isCentredMessage = (title: string | undefined, text: string) =>
  title !== '指名予約' && text.length <= 15;

export function TextCard({
  message,
  messageInBox = false,
  ...card
}: TextPopup & { width: number }) {
  const colors = popupColors(useTheme());
  const text = errorText(message);
  return (
    <SimpleCard {...card}>
      <ScrollView style={[styles.message, messageInBox && { backgroundColor: colors.box }]}>
        <Text
          style={[
            styles.text,
            {
              color: colors.message,
              textAlign: isCentredMessage(card.title, text) ? 'center' : 'left',
            },
            messageInBox && styles.boxed,
          ]}
        >
          {text}
        </Text>
      </ScrollView>
    </SimpleCard>
  );
}

export function HighlightCard({
  message,
  searchWords,
  highlightStyle = styles.marked,
  stylesDescription,
  ...card
}: HighlightPopup & { width: number }) {
  const colors = popupColors(useTheme());
  return (
    <SimpleCard {...card}>
      <HighlightText
        searchWords={searchWords}
        highlightStyle={highlightStyle}
        style={[styles.highlighted, { color: colors.faint }, stylesDescription]}
      >
        {errorText(message)}
      </HighlightText>
    </SimpleCard>
  );
}

const styles = StyleSheet.create({
  message: {
    width: COLUMN,
    // A long text of the server's scrolls; the buttons stay on the screen.
    maxHeight: heightPercentageToDP(45),
    flexGrow: 0,
    marginTop: scale(10),
    marginBottom: scale(22),
  },
  text: { fontSize: scale(17), lineHeight: scale(25) },
  boxed: { paddingVertical: scale(15), paddingHorizontal: scale(25) },
  highlighted: {
    width: COLUMN,
    marginTop: 15,
    marginBottom: 25,
    textAlign: 'center',
    fontSize: scale(13),
    lineHeight: scale(19.5),
  },
  marked: { fontWeight: '500' },
  buttons: { width: COLUMN, gap: scale(10), alignItems: 'center' },
  row: { flexDirection: 'row', gap: 0, justifyContent: 'space-between' },
  last: { minWidth: 80 },
  lastInRow: { width: 80, marginLeft: 8 },
});
