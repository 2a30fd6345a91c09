import { StyleSheet } from 'react-native';

import type { ChooseBookingPopup } from '@/data/ports';
import { errorText } from '@/data/util/response';
import { getColorScheme } from '@/platform/colorScheme';
import {
  checkSmallScreebIP7Plus,
  heightPercentageToDP,
  scale,
  widthPercentageToDP,
} from '@/resources/metrics';

import { cardAnswers } from '../popup/answers';
import { popupColors } from '../popup/colors';
import { closePopup } from '../popup/host';
import {
  Backdrop,
  Card,
  CardButton,
  CardButtons,
  CardIcons,
  CardMessage,
  CardSubTitle,
  CardTitle,
  CloseMark,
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
      <Card colors={colors} width={widthPercentageToDP(86)} style={styles.card}>
        <CloseMark colors={colors} onPress={closePopup} eventName={fcmEvent} />
        <CardIcons colors={colors} notice />
        <CardTitle colors={colors} style={styles.title}>
          {title}
        </CardTitle>
        <CardSubTitle
          colors={colors}
          style={{ textAlign: checkSmallScreebIP7Plus() ? 'center' : 'left' }}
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
      </Card>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 10, padding: scale(12), paddingBottom: scale(24) },
  title: { marginBottom: heightPercentageToDP(2) },
  button: { borderWidth: 2 },
});
