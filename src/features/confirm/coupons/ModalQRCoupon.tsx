import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/data/store/hooks';
import { dismissPopup } from '@/data/util/popups';
import { Colors } from '@/resources/colors';
import { GlobalStyles, scale, textSize, widthPercentageToDP } from '@/resources/metrics';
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
import { Text } from '@/ui/Text';

interface Props {
  title?: string;
  subTitle?: string;
  message?: string;
  /** The coupon that was added. */
  rewardName?: string;
  /** Sets the name apart in a box of this colour. */
  colorBgMessage?: string;
  isNoticeError?: boolean;
  isNoticeSuccess?: boolean;
  onPress?: () => void;
  /** The close mark; without it the popup host closes. */
  onClose?: () => void;
}

const LONG = 15;

/** What came of a scanned coupon. */
export function ModalQRCoupon({
  title,
  subTitle = '',
  message = '',
  rewardName,
  colorBgMessage,
  isNoticeError = false,
  isNoticeSuccess = false,
  onPress,
  onClose = dismissPopup,
}: Props) {
  const colors = popupColors(useTheme());
  const heading = isNoticeError ? t('NoticeError') : title;
  const color = { color: colors.message };
  return (
    <Card colors={colors} width={widthPercentageToDP(86)} style={GlobalStyles.shadow}>
      <CloseMark colors={colors} onPress={onClose} />
      <CardIcons colors={colors} error={isNoticeError} success={isNoticeSuccess} />
      {!!heading && <CardTitle colors={colors}>{heading}</CardTitle>}
      {!!subTitle && (
        <CardSubTitle colors={colors} style={styles.centred}>
          {subTitle}
        </CardSubTitle>
      )}
      {!!message && (
        <Text style={[styles.text, color, message.length <= LONG && styles.centred]}>
          {message}
        </Text>
      )}
      {!!rewardName &&
        (colorBgMessage ? (
          <View style={[styles.box, { backgroundColor: colorBgMessage }]}>
            <Text style={[styles.boxed, color]}>{rewardName}</Text>
          </View>
        ) : (
          <Text style={[styles.text, color]}>{rewardName}</Text>
        ))}
      <CardButton label="OK" onPress={() => onPress?.()} style={styles.button} />
    </Card>
  );
}

const styles = StyleSheet.create({
  text: {
    width: COLUMN,
    marginBottom: scale(14),
    fontSize: textSize(17),
    lineHeight: textSize(25),
  },
  centred: { textAlign: 'center' },
  box: {
    width: widthPercentageToDP(67),
    marginBottom: scale(14),
    padding: scale(14),
    borderWidth: 0.5,
    borderColor: Colors.lightGray,
  },
  boxed: { textAlign: 'center', fontSize: textSize(17), lineHeight: textSize(25) },
  button: { marginTop: scale(8) },
});
