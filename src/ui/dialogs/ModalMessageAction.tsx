import { StyleSheet, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { errorText } from '@/data/util/response';
import { Colors } from '@/resources/colors';
import { t } from '@/resources/translator';

import { popupColors } from '../popup/colors';
import { closePopup } from '../popup/host';
import { NoticeCard } from '../popup/NoticeCard';
import { CardButton, CardText } from '../popup/parts';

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
    <NoticeCard
      error={isNoticeError}
      success={isNoticeSuccess}
      notice={isNoticeWarning}
      title={isNoticeError ? t('NoticeError') : title}
      onClose={onCloseButtonPress}
      style={{ margin }}
    >
      {!!first && (
        <CardText
          colors={colors}
          style={[{ textAlign }, !!second && styles.first, customStyleMessage]}
        >
          {first}
        </CardText>
      )}
      {!!second && (
        <CardText colors={colors} style={[styles.red, { textAlign }, customStyleMessage2]}>
          {second}
        </CardText>
      )}
      <CardButton
        label={titleButton}
        labelStyle={styles.label}
        style={customStyleButton}
        onPress={() => {
          customBack?.();
          closePopup();
        }}
      />
    </NoticeCard>
  );
}

const styles = StyleSheet.create({
  first: { marginBottom: 0 },
  red: { color: Colors.crimson },
  label: { fontWeight: '500' },
});
