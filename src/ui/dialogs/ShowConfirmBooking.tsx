import { StyleSheet, View } from 'react-native';

import type { ChooseBookingPopup } from '@/data/ports';
import { errorText } from '@/data/util/response';
import { getColorScheme } from '@/platform/colorScheme';
import {
  checkSmallScreebIP7Plus,
  heightPercentageToDP,
  scale,
  widthPercentageToDP,
} from '@/resources/metrics';

import { popupColors } from '../popup/colors';
import { closePopup } from '../popup/host';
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
} from '../popup/parts';
import { backdropAnswer } from '../popup/SimpleCard';
import { Text } from '../Text';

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

  const answer = (button: string | undefined) => {
    if (button !== undefined) callback?.(button);
    closePopup();
  };

  return (
    <PopupWindow>
      <Backdrop onPress={() => dismissFromBackground && answer(backdropAnswer(buttons))} />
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
        {!!text && (
          <Text style={[styles.message, { color: colors.message, backgroundColor: colors.box }]}>
            {text}
          </Text>
        )}
        {buttons.length >= 3 && (
          <View style={[styles.buttons, isRow && styles.row]}>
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
          </View>
        )}
      </Card>
    </PopupWindow>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: 10, padding: scale(12), paddingBottom: scale(24) },
  title: { marginBottom: heightPercentageToDP(2) },
  message: {
    width: COLUMN,
    marginBottom: scale(22),
    paddingVertical: scale(15),
    paddingHorizontal: scale(25),
    textAlign: 'left',
    fontSize: scale(17),
    lineHeight: scale(25),
  },
  buttons: { alignItems: 'center', gap: scale(12) },
  row: { flexDirection: 'row' },
  button: { borderWidth: 2 },
});
