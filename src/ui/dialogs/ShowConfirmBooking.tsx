import { StyleSheet } from 'react-native';

import type { ChooseBookingPopup } from '@/data/ports';
import { errorText } from '@/data/util/response';
import { getColorScheme } from '@/platform/colorScheme';
import { checkSmallScreebIP7Plus, scale } from '@/resources/metrics';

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

const icon = { width: 25, height: 30, left: 20 };

/** The three ways to go on from a shop card; callers leave out those that don't apply. */
export function ShowConfirmBooking({
  title,
  subTitle,
  message,
  buttons = ['Ok'],
  disable = [],
  icons = [],
  isRow = false,
  callback,
  dismissFromBackground = false,
  fcmEvent,
}: ChooseBookingPopup) {
  const colors = popupColors(getColorScheme());
  const text = errorText(message);
  const { answer, answerBeside } = cardAnswers({ buttons, callback, dismissFromBackground });

  return (
    <PopupWindow>
      <Backdrop onPress={answerBeside} />
      <NoticeCard
        colors={colors}
        notice
        title={title}
        onClose={closePopup}
        closeEvent={fcmEvent}
        style={styles.card}
      >
        <CardSubTitle
          colors={colors}
          style={[styles.subTitle, checkSmallScreebIP7Plus() && styles.centred]}
        >
          {subTitle}
        </CardSubTitle>
        {!!text && <CardMessage colors={colors}>{text}</CardMessage>}
        {buttons.length >= 3 && (
          <CardButtons isRow={isRow}>
            {buttons.map(
              (label, index) =>
                !disable[index] && (
                  <CardButton
                    key={index}
                    label={label}
                    icon={icons[index]}
                    iconStyle={icon}
                    style={styles.button}
                    onPress={() => answer(label)}
                  />
                ),
            )}
          </CardButtons>
        )}
      </NoticeCard>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  subTitle: { marginTop: scale(6) },
  centred: { textAlign: 'center' },
  card: { borderRadius: 10, padding: scale(12), paddingBottom: scale(24) },
  button: { borderWidth: 2 },
});
