import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';

import type { CheckBookingPopup } from '@/data/ports';
import { errorText } from '@/data/util/response';
import { getColorScheme } from '@/platform/colorScheme';
import { scale, textSize } from '@/resources/metrics';

import { cardAnswers } from '../popup/answers';
import { popupColors } from '../popup/colors';
import { closePopup } from '../popup/host';
import { NoticeCard } from '../popup/NoticeCard';
import {
  Backdrop,
  CardButton,
  CardButtons,
  CardMessage,
  CardSubTitle,
  PopupWindow,
} from '../popup/parts';
import { Text } from '../Text';

interface Props extends Omit<CheckBookingPopup, 'message'> {
  message?: unknown;
  /** Behind the message, in the accent colour. */
  messageNote?: string;
  /** Behind the note. */
  messageCancel?: string;
  styleMsg?: StyleProp<TextStyle>;
  isShowMessage?: boolean;
  /** Leaves out the message's grey box. */
  dismissBackgroundMessage?: boolean;
  isGrayBtn2?: boolean;
  isIconSuccess?: boolean;
}

/** A question about a booking. Its colours follow the phone, not the theme of the start. */
export function ModalCheckBooking({
  title,
  subTitle,
  message,
  messageNote,
  messageCancel,
  styleMsg,
  isShowMessage = true,
  dismissBackgroundMessage = false,
  buttons = ['Ok'],
  icons = [],
  isGrayBtn2 = false,
  isRow = false,
  callback,
  dismissFromBackground = false,
  isIconSuccess = false,
  onClose,
  widthModal,
}: Props) {
  const scheme = getColorScheme();
  const colors = popupColors(scheme);
  const { answer, answerBeside } = cardAnswers({ buttons, callback, dismissFromBackground });

  return (
    <PopupWindow>
      <Backdrop onPress={answerBeside} />
      <NoticeCard
        colors={colors}
        width={widthModal}
        success={isIconSuccess}
        notice={!isIconSuccess}
        title={title}
        onClose={() => {
          closePopup();
          onClose?.();
        }}
        style={styles.card}
      >
        {!!subTitle && <CardSubTitle colors={colors}>{subTitle}</CardSubTitle>}
        {isShowMessage ? (
          <CardMessage
            colors={colors}
            style={[
              styleMsg,
              dismissBackgroundMessage && [
                styles.noSides,
                scheme !== 'dark' && { backgroundColor: colors.card },
              ],
            ]}
          >
            {errorText(message)}
            {!!messageNote && (
              <Text style={[styles.part, { color: colors.accent }]}>{messageNote}</Text>
            )}
            {!!messageCancel && (
              <Text style={[styles.part, { color: colors.message }]}>{messageCancel}</Text>
            )}
          </CardMessage>
        ) : (
          <View style={styles.space} />
        )}
        <CardButtons isRow={isRow}>
          {buttons.map((label, index) => (
            <CardButton
              key={index}
              label={label}
              icon={icons[index]}
              grey={isGrayBtn2 && index === 1 && scheme !== 'dark'}
              labelStyle={styles.label}
              style={styles.button}
              onPress={() => answer(label)}
            />
          ))}
        </CardButtons>
      </NoticeCard>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: scale(10), padding: scale(12), paddingBottom: scale(24) },
  noSides: { paddingHorizontal: 0 },
  part: { fontSize: textSize(17), fontWeight: 'normal' },
  space: { height: scale(32) },
  button: { borderRadius: scale(35), borderWidth: scale(1) },
  label: { fontWeight: '500' },
});
