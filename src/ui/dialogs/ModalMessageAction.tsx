import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { errorText } from '@/data/util/response';
import { Colors } from '@/resources/colors';
import { scale, textSize, widthPercentageToDP } from '@/resources/metrics';
import { t } from '@/resources/translator';

import { popupColors } from '../popup/colors';
import { closePopup } from '../popup/host';
import { Card, CardButton, CardIcons, CardTitle, CloseMark, COLUMN } from '../popup/parts';
import { Text } from '../Text';

interface Props {
  /** Mostly a text; a server's record of field errors is shown line by line. */
  message?: unknown;
  message2?: unknown;
  title?: string;
  titleButton?: string;
  /** Runs before the popup closes. */
  customBack?: () => void;
  /** Takes the place of closing. */
  onCloseButtonPress?: () => void;
  isNoticeError?: boolean;
  isNoticeSuccess?: boolean;
  isNoticeWarning?: boolean;
  textAlign?: TextStyle['textAlign'];
  margin?: number;
  customStyleMessage?: StyleProp<TextStyle>;
  customStyleMessage2?: StyleProp<TextStyle>;
  customStyleButton?: StyleProp<ViewStyle>;
}

/** Some of the server's texts carry their line breaks spelt out. */
const withLineBreaks = (message: unknown) => errorText(message).replaceAll('\\n', '\n');

/** A notice with one button, for the popup host. */
export function ModalMessageAction({
  message,
  message2,
  title = t('NoticeError'),
  titleButton = t('BuyGiftCardChargePoint.OK'),
  customBack,
  onCloseButtonPress = closePopup,
  isNoticeError = false,
  isNoticeSuccess = false,
  isNoticeWarning = false,
  textAlign = 'left',
  margin = 20,
  customStyleMessage,
  customStyleMessage2,
  customStyleButton,
}: Props) {
  const colors = popupColors(useTheme());
  const first = withLineBreaks(message);
  const second = withLineBreaks(message2);

  return (
    <Card colors={colors} width={widthPercentageToDP(86)} style={{ margin }}>
      <CloseMark colors={colors} onPress={onCloseButtonPress} />
      <CardIcons colors={colors} error={isNoticeError} success={isNoticeSuccess} />
      <CardIcons colors={colors} notice={isNoticeWarning} />
      <CardTitle colors={colors}>{isNoticeError ? t('NoticeError') : title}</CardTitle>
      {!!first && (
        <Text style={[styles.message, { color: colors.message, textAlign }, customStyleMessage]}>
          {first}
        </Text>
      )}
      {!!second && (
        <Text style={[styles.message, styles.red, { textAlign }, customStyleMessage2]}>
          {second}
        </Text>
      )}
      <CardButton
        label={titleButton}
        labelStyle={styles.label}
        style={[styles.button, customStyleButton]}
        onPress={() => {
          customBack?.();
          closePopup();
        }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  message: {
    width: COLUMN,
    marginBottom: scale(10),
    fontSize: textSize(17),
    lineHeight: textSize(25),
  },
  red: { color: Colors.crimson },
  button: { marginTop: scale(12) },
  label: { fontWeight: '500' },
});
